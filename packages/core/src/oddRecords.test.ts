import { expect, test } from 'vitest';
import { isQuestionValid } from './authoring/validity';
import { lessonFromBattle } from './battles/selectors';
import { selectCategory } from './categories/selectors';
import { commentsToCreate, selectDiscussion } from './discussions/selectors';
import { getGroupById } from './groups/selectors';
import { formatDate } from './i18n/dates';
import { getPoints } from './lessons/content/chapterQuizzes';
import { sortLessonsByTitle } from './lessons/lists/order';
import { scoreboardOf } from './lessons/ranking';
import { getLessonFromId } from './lessons/selectors';
import { selectLiveSession } from './liveSessions/selectors';
import { entryDate } from './notifications/selectors';
import { selectActiveLesson } from './progress/selectors';
import { searchEqual } from './recordTexts/search';
import type { RootState } from './state/rootState';
import { initialState } from './state/rootState';
import { getTimelineFeedData } from './timeline/feed';
import { getTipNbView } from './tips/display';
import { getTipVideoDuration } from './tips/film/timeline';
import { sortTipsByTitle } from './tips/lists';
import { getTip } from './tips/selectors';
import { selectTrack } from './tracks/selectors';
import { getUserDisplayName, getUserName } from './users/names';

/** A record as a server may send it, whatever our types say. */
const sent = (text: string) => JSON.parse(text);

const discussionWith = (comments: string) => ({
  ...initialState,
  comment: { ...initialState.comment, discussions: { d: { _id: 'd', comments: sent(comments) } } },
});

test.each<[string, () => unknown, unknown]>([
  [
    'a lesson whose title is a number',
    () => sortLessonsByTitle(sent('[{ "title": "b" }, { "title": 2026 }]')),
    [{ title: 2026 }, { title: 'b' }],
  ],
  [
    'a tip whose title is a number',
    () => sortTipsByTitle(sent('[{ "notion": { "name": "b" } }, { "notion": { "name": 5 } }]')).length,
    2,
  ],
  ['a search through titles that are numbers', () => searchEqual(sent('2026'), '20'), true],
  ['a user name that is a number', () => getUserName(sent('{ "userName": 4711 }')), '4711'],
  ['an alias that is a number', () => getUserDisplayName(sent('{ "alias": 4711 }')), '4711'],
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
  [
    'a film whose times are texts',
    () =>
      getTipVideoDuration(
        sent(
          '{ "notion": { "video": [{ "videoMetaData": { "timeline": [{ "duration": "3000" }, { "duration": "4000" }] } }] } }',
        ),
      ),
    7000,
  ],
  ['points that are a text', () => getPoints(sent('{ "points": "10", "quizz": { "questions": [] } }')), 10],
  ['views that are a text', () => getTipNbView(sent('{ "views": "12" }'), true), 13],
  [
    'a ranking from which somebody is gone',
    () => scoreboardOf(sent('{ "scoreMap": { "a": null, "b": { "_userId": "b" } } }')),
    [{ _userId: 'b' }],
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
