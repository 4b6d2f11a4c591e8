import { type Collection, filterCollection, valuesOf } from '../../common/collection';
import { memo } from '../../common/memo';
import { discDate as dateOf } from '../../discussions/dates';
import { isRecord } from '../../discussions/items';
import type { CommentRecord, DiscussionRecord } from '../../discussions/records';
import { EMPTY_LIST } from '../empty';
import { type Identified, isSameId, type Maybe } from '../ids';
import type { ConsoleState } from '../state';

/** Remembered, so that an entry without any date keeps the time at which it was first looked at. */
export const discDate = memo(dateOf);

export const filterFromLesson = memo(
  <C extends Collection<DiscussionRecord>>(discussions: C, lessonId: Maybe<string>): C =>
    filterCollection<DiscussionRecord, C>(discussions, ({ _lessonId }) => isSameId(_lessonId, lessonId)),
);

export const selectDiscussionFromLesson = (
  state: ConsoleState,
  lesson: Maybe<Identified>,
): Collection<DiscussionRecord> =>
  filterFromLesson(state.memberDiscussion?.discussions ?? EMPTY_LIST, lesson?._id);

export const nbDicussions = (state: ConsoleState, lesson: Maybe<Identified>): number =>
  valuesOf(selectDiscussionFromLesson(state, lesson)).length;

/** Without the likes, by the second in which they were made: local times as texts go wrong when the clock is set back. */
export const selectComments = memo((discussion: Maybe<DiscussionRecord>): readonly CommentRecord[] =>
  (discussion?.comments ?? [])
    .filter(isRecord)
    .filter(({ type }) => type === 'comment')
    .sort((a, b) => Date.parse(discDate(a)) - Date.parse(discDate(b))),
);
