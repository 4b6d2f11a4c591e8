import type { Collection } from '../../common/collection';
import type { JoinedLesson } from '../joinedLesson';
import { filterAchieved, filterAllowedForObjective } from './filters';
import { sortLessonsByRank } from './order';

/** The lesson to suggest after another one. */
export const getNextAvailableLesson = <L extends JoinedLesson>(
  lessons: Collection<L> | null | undefined,
  current: { readonly _id: string } | null | undefined,
): L | undefined =>
  sortLessonsByRank(filterAllowedForObjective(filterAchieved(lessons))).find(
    ({ _id }) => _id !== current?._id,
  );
