import type { Addition } from '../types';
import { accounts } from './accounts';
import { battles } from './battles';
import { colleagues } from './colleagues';
import { decorating } from './decorating';
import { feed } from './feed';
import { forum } from './forum';
import { home } from './home';
import { inbox } from './inbox';
import { introduction } from './introduction';
import { memberTip } from './memberTip';
import { opening } from './opening';
import { ownTips } from './ownTips';
import { pages } from './pages';
import { progress } from './progress';
import { quizzes } from './quizzes';
import { range } from './range';
import { results } from './results';
import { teams } from './teams';
import { tipsToWatch } from './tipsToWatch';
import { videos } from './videos';
import { videoTips } from './videoTips';
import { webContent } from './webContent';

export const additions: readonly Addition[] = [
  // One line for each, so that two that are added at once don't meet.
  range,
  colleagues,
  memberTip,
  home,
  videoTips,
  feed,
  decorating,
  introduction,
  progress,
  teams,
  accounts,
  forum,
  battles,
  pages,
  quizzes,
  inbox,
  opening,
  videos,
  tipsToWatch,
  ownTips,
  webContent,
  results,
];
