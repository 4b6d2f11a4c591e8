import { animation } from './animation';
import { avatars } from './avatars';
import { badges } from './badges';
import { buttons } from './buttons';
import { discussions } from './discussions';
import { drawings } from './drawings';
import type { Family } from './family';
import { fields } from './fields';
import { filters } from './filters';
import { gestures } from './gestures';
import { groups } from './groups';
import { icons } from './icons';
import { layout } from './layout';
import { lessons } from './lessons';
import { lists } from './lists';
import { markdown } from './markdown';
import { modals } from './modals';
import { pages } from './pages';
import { pictures } from './pictures';
import { progress } from './progress';
import { feedback, questions } from './questions';
import { requests } from './requests';
import { results } from './results';
import { sheets } from './sheets';
import { texts } from './texts';
import { tips } from './tips';
import { tracks } from './tracks';
import { overlays, videos } from './videos';

/** The gallery's pages by their address. A new family is a file beside this one and a line here. */
export const families: Readonly<Record<string, Family>> = {
  buttons,
  fields,
  texts,
  markdown,
  icons,
  pictures,
  avatars,
  badges,
  lessons,
  tips,
  tracks,
  progress,
  layout,
  lists,
  requests,
  pages,
  modals,
  sheets,
  filters,
  groups,
  animation,
  questions,
  feedback,
  gestures,
  drawings,
  results,
  discussions,
  overlays,
  videos,
};
