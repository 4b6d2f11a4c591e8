import type { Addition } from '../types';
import { colleagues } from './colleagues';
import { memberTip } from './memberTip';
import { opening } from './opening';
import { pages } from './pages';
import { quizzes } from './quizzes';

import { range } from './range';
import { teams } from './teams';

export const additions: readonly Addition[] = [
  // One line for each, so that two that are added at once don't meet.
  range,
  colleagues,
  memberTip,
  teams,
  pages,
  quizzes,
  opening,
];
