import { expect, test } from 'vitest';
import { isQuestionValid } from './authoring/validity';
import { lessonFromBattle } from './battles/selectors';
import { selectCategory } from './categories/selectors';
import { commentsToCreate, selectDiscussion } from './discussions/selectors';
import { getGroupById } from './groups/selectors';
import { formatDate } from './i18n/dates';
import { getLessonFromId } from './lessons/selectors';
import { selectLiveSession } from './liveSessions/selectors';
import { entryDate } from './notifications/selectors';
import { selectActiveLesson } from './progress/selectors';
import type { RootState } from './state/rootState';
import { initialState } from './state/rootState';
import { getTimelineFeedData } from './timeline/feed';
import { getTip } from './tips/selectors';
import { selectTrack } from './tracks/selectors';

/** A record as a server may send it, whatever our types say. */
const sent = (text: string) => JSON.parse(text);

const discussionWith = (comments: string) => ({
  ...initialState,
  comment: { ...initialState.comment, discussions: { d: { _id: 'd', comments: sent(comments) } } },
});

test.each<[string, () => unknown, unknown]>([
  [
    'a feed that begins with an action of no type',
    () => getTimelineFeedData(sent('[{ "_id": "a" }, { "_id": "b" }]')).length,
    2,
  ],
  ['a question whose type is empty', () => isQuestionValid(sent('{ "type": "", "title": "Why?" }')), false],
  ['a date that is none', () => formatDate('soon', 'LL'), ''],
  [
    'a moment that is a text',
    () => entryDate({ type: 'comment', content: sent('{ "clientCreationDate": "1700000000000" }') }),
    '2023-11-14T22:13:20.000Z',
  ],
  [
    'a reply that waits beside comments that are none',
    () => commentsToCreate(discussionWith('[null, "text", { "_id": "c1", "toCreate": true }]')).length,
    1,
  ],
  ['comments that are no list', () => commentsToCreate(discussionWith('"none"')), []],
])('takes %s', (_name, read, expected) => expect(read()).toEqual(expected));

test.each<[string, (state: RootState, id: string) => unknown]>([
  ['lesson', getLessonFromId],
  ['track', selectTrack],
  ['category', selectCategory],
  ['group', getGroupById],
  ['discussion', selectDiscussion],
  ['tip', getTip],
  ['live session', selectLiveSession],
  ['record of a lesson', selectActiveLesson],
  ['battle’s lesson', (state, _lessonId) => lessonFromBattle(state, { clientId: 'b', _lessonId, users: [] })],
])('no %s has an id that every object answers to', (_kind, select) => {
  expect(['constructor', 'toString', '__proto__'].map((id) => select(initialState, id) ?? null)).toEqual([
    null,
    null,
    null,
  ]);
});
