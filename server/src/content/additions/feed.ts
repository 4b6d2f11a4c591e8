/*
 * Fills the timeline with activity dated backwards from today. weekOf lays out the same six
 * entries for each week, with ranking choosing the names for the leaderboards and automatic
 * supplying the bare form of entries that need no data. The addition joins these weeks with the
 * announcements of tips and films and two single entries. It also brings in a row of communities,
 * their members and one person who may post tips only there.
 */
import { variant } from '../configuration';
import { daysAgo } from '../dates';
import { BROOKFIELD, community, EVERYBODY, groups } from '../groups';
import { maya, people, person, ruth } from '../people';
import { action, type Happening, lessonPublished, tipPublished } from '../timelineActions';
import { information } from '../tips';
import type { Addition, TimelineAction } from '../types';
import { colleagues } from './colleagues';
import { home } from './home';
import { rangeLessons } from './range';
import { videoTips } from './videoTips';

/**
 * One minute as a fraction of a day, because daysAgo counts in days: 40 * MINUTE is forty minutes
 * ago.
 */
const MINUTE = 1 / (24 * 60);
/**
 * Weeks run from 0 to 13, so the oldest entry of weekOf lies 7 * 13 + 4.2 = 95.2 days back. Within
 * a week the offsets end at 4.2; the single entries at 68.6 and 82.6 days fall on 5.6 of weeks 9
 * and 11, clear of the others.
 */
const WEEKS = 14;

/** Nothing has happened in any of them. */
const circles = [
  ['First aiders', 'helmet'],
  ['Paint desk', 'tag'],
  ['Timber yard', 'chainsaw'],
  ['Till supervisors', 'counter'],
  ['Stock room', 'storage-room'],
  ['Drivers', 'delivery'],
  ['Window dressers', 'lamp'],
  ['Key holders', 'keys'],
  ['Rose growers', 'rose'],
  ['Shop managers', 'shop'],
  ['Weekend crew', 'apron'],
].map(([title, drawing], index) => community(380 + index, title, drawing, { rankingMode: 'none' }));

/**
 * The community is picked by position: circles[1] is 'Paint desk', which matches the job.
 * Reordering the list of circles would silently move this person, and Maya too, who joins
 * circles[0].
 */
const poster = person(380, {
  role: 'community member',
  shows: 'an organisation in which tips are posted in communities only',
  name: 'Lior Ashgrove',
  job: 'Paint desk',
  points: 45,
  groups: [EVERYBODY, circles[1]._id],
  configurations: [variant({ design: { tipsOnlyAllowedInCommunities: true } })],
});

/**
 * Both dates are equal, so the tip counts as never edited. The timeline entry for a tip takes its
 * own date from createdAt.
 */
const since = (days: number) => ({ createdAt: daysAgo(days), updatedAt: daysAgo(days) });

const frost = information(
  380,
  {
    name: 'Frost tonight: bring the pots in',
    content:
      'The forecast says four degrees below zero. Olives, citrus and everything in terracotta goes under the roof before closing; the perennials outside only need the fleece, which lies behind the compost. Leave the taps of the outdoor area open a little, and roll up the hoses: last year three of them burst. Whoever opens tomorrow takes the fleece off by ten, so that customers see what they came for.',
    drawing: 'seedling',
  },
  since(40 * MINUTE),
);
/**
 * A day and a half old, and limited to one group, unlike the tip above.
 */
const keys = information(
  381,
  {
    name: 'New keys for the side gate',
    content: 'Fetch yours at the office by Friday, and bring the old one.',
    drawing: 'keys',
  },
  { ...since(1.5), _accessingUserGroupIds: [BROOKFIELD] },
);

/**
 * An Addition may leave out people, hence the fallback to an empty list. The order matters:
 * ranking uses the index in this list to decide whose turn it is.
 */
const everybody = [...people, ...(colleagues.people ?? [])];

/** The best of a group in one week; who they are changes from week to week. */
function ranking(groupId: string, week: number): Happening {
  // The index is that in everybody, not within the group. Week 0 lets through remainders below 2,
  // that is indexes 0, 1, 7, 8 and so on; week 1 those below 3, which are 0, 1, 6, 7, 8; week 2
  // those below 4. The group filter then thins them out, so a list may hold fewer than five names,
  // or none. Sorting works on the new array from map and leaves everybody in its order.
  const scoreMap = everybody
    .filter(({ groups: own }, index) => own.includes(groupId) && (index + week) % 7 < 2 + (week % 3))
    .map(({ profile }) => ({
      _userId: profile._id,
      userName: profile.alias,
      userImg: profile.img,
      score: profile.points,
    }))
    .sort((a, b) => b.score - a.score)
    .slice(0, 5);
  // Undefined if the id isn't among the imported groups; the communities made in this file are not
  // looked up here.
  const groupName = groups.find(({ _id }) => _id === groupId)?.title;
  // data has to follow the spread, or the empty object from automatic would replace the ranking.
  return { ...automatic('auto-ranking', groupId), data: { ranking: { groupId, groupName, scoreMap } } };
}

/**
 * ranking above already uses this constant. That works because ranking is first called while feed
 * is being built, further down, when the constant has its value.
 */
const automatic = (actionType: string, groupId = EVERYBODY): Happening => ({
  actionType,
  _userGroupIds: [groupId],
  public: true,
  data: {},
});

const lessons = [...(home.lessons ?? []), ...rangeLessons];

/**
 * Takes two lessons per week and starts over at the end of the list. Week 3 uses positions 6 and
 * 7, and its first entry is 7 * 3 + 0.2 = 21.2 days old. The lesson for BROOKFIELD is public in
 * even weeks only, so in week 3 it is not.
 */
function weekOf(week: number): TimelineAction[] {
  const on = (day: number, happening: Happening) => action(daysAgo(7 * week + day), happening);
  return [
    on(0.2, lessonPublished(lessons[(2 * week) % lessons.length])),
    on(1.1, ranking(EVERYBODY, week)),
    on(1.1 + 5 * MINUTE, ranking(BROOKFIELD, week)),
    on(2.3, automatic('auto-memorization-suggestion')),
    on(3.4, automatic('auto-recommanded-capsules')),
    on(4.2, {
      ...lessonPublished(lessons[(2 * week + 1) % lessons.length]),
      _userGroupIds: [BROOKFIELD],
      public: week % 2 === 0,
    }),
  ];
}

/** The first three came out within one hour. */
const films = (videoTips.tips ?? []).map((tip, index) =>
  action(index < 3 ? daysAgo(0.1 + 20 * index * MINUTE) : tip.createdAt, tipPublished(tip)),
);

/** Three months of activity, of every kind. The first learner has two communities, the manager twelve. */
export const feed: Addition = {
  groups: circles,
  people: [poster],
  memberships: [
    { person: maya, groups: [circles[0]._id] },
    { person: ruth, groups: circles.map(({ _id }) => _id) },
  ],
  tips: [frost, keys],
  timelineActions: [
    ...[frost, keys].map((tip) => action(tip.createdAt, tipPublished(tip))),
    ...films,
    ...Array.from({ length: WEEKS }, (_, week) => weekOf(week)).flat(),
    action(daysAgo(68.6), automatic('auto-question-of-the-day')),
    action(daysAgo(82.6), automatic('auto-top-capsule')),
  ],
};
