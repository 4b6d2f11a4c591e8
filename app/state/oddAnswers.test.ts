/*
 * Replays recorded server answers with single fields replaced by odd values, and checks that no
 * screen selector throws and no unrelated record disappears. The test opens a store whose extra
 * reducer collects the actions in `told`, runs a preparation and then the requests under test. For
 * each answer that came after the preparation it rebuilds a state from the other recorded actions.
 * On that state the answer arrives through `arrivalOf`, first whole, then altered, and the ids
 * that `idsIn` finds in the results of `SCREENS` are compared. Replays use a reducer of their own,
 * so the recording has to be complete before they begin.
 */
import { fetchUserActivities } from '@meridane/core/activity/thunks';
import * as outcome from '@meridane/core/battles/outcome';
import * as battles from '@meridane/core/battles/selectors';
import { fetchBattle } from '@meridane/core/battles/thunks';
import * as categories from '@meridane/core/categories/selectors';
import { valuesOf } from '@meridane/core/common/collection';
import { memo } from '@meridane/core/common/memo';
import { entryOf, isObject } from '@meridane/core/common/unknown';
import * as organisation from '@meridane/core/context/organisation';
import * as design from '@meridane/core/design/design';
import * as switches from '@meridane/core/design/switches';
import * as discussions from '@meridane/core/discussions/selectors';
import {
  fetchDicussionComments,
  fetchDiscussionsForLesson,
  fetchUserDiscussions,
} from '@meridane/core/discussions/thunks';
import * as groups from '@meridane/core/groups/selectors';
import { fetchDemoGroups, fetchManagedUserGroups, fetchUserGroup } from '@meridane/core/groups/thunks';
import { splitLesson } from '@meridane/core/lessons/content/storedForm';
import { lessonTitle } from '@meridane/core/lessons/display';
import { sortedFeaturedLessons } from '@meridane/core/lessons/lists/featured';
import { sortLessonsByTitle } from '@meridane/core/lessons/lists/order';
import * as ranking from '@meridane/core/lessons/ranking';
import * as lessons from '@meridane/core/lessons/selectors';
import {
  fetchLesson,
  fetchLessonChapters,
  fetchLessonRecommandations,
  fetchLessonsActiveHistory,
  fetchLessonUsers,
  fetchRankingOnCapsule,
} from '@meridane/core/lessons/thunks';
import * as liveSessions from '@meridane/core/liveSessions/selectors';
import { fetchLessonSessionByCode } from '@meridane/core/liveSessions/thunks';
import * as inbox from '@meridane/core/notifications/selectors';
import { getFilesToDownloadInLessons, getFilesToDownloadInTracks } from '@meridane/core/offline/media';
import { currentMaxScore } from '@meridane/core/progress/score';
import { searchEqual } from '@meridane/core/recordTexts/search';
import { accept } from '@meridane/core/requests/accept';
import { lessonsInShape } from '@meridane/core/requests/shapes';
import { availableQuizzes } from '@meridane/core/revisions/pool';
import { fetchScores, fetchScoresForGroup } from '@meridane/core/scores/thunks';
import type { RequestType } from '@meridane/core/state/actions';
import {
  FETCH_ALL_PRIVATE_LESSONS,
  SAVE_CHAPTERS,
  SAVE_LESSON_SHELL,
} from '@meridane/core/state/actionTypes';
import { resolve } from '@meridane/core/state/lifecycle';
import type { RootState } from '@meridane/core/state/rootState';
import type { Thunk } from '@meridane/core/state/store';
import { fetchAll } from '@meridane/core/sync/fetchAll';
import { syncTempData } from '@meridane/core/sync/synchronisation';
import { fetchManagedUsers, fetchManagedUsersGlobalStats } from '@meridane/core/team/thunks';
import * as feed from '@meridane/core/timeline/feedSelectors';
import { fetchNewTimelineActions } from '@meridane/core/timeline/thunks';
import * as tipDisplay from '@meridane/core/tips/display';
import * as editList from '@meridane/core/tips/editList';
import * as tipLists from '@meridane/core/tips/lists';
import { fetchEditTips } from '@meridane/core/tips/memberThunks';
import * as tips from '@meridane/core/tips/selectors';
import { fetchSingleTip } from '@meridane/core/tips/thunks';
import * as trackLists from '@meridane/core/tracks/lists';
import * as tracks from '@meridane/core/tracks/selectors';
import { fetchTrack } from '@meridane/core/tracks/thunks';
import { fetchAuthors } from '@meridane/core/users/authors';
import * as avatars from '@meridane/core/users/avatarSelectors';
import { getCategoryBadgesDataList } from '@meridane/core/users/badges';
import * as names from '@meridane/core/users/names';
import * as pictures from '@meridane/core/users/pictures';
import { fetchUser } from '@meridane/core/users/thunks';
import * as widgets from '@meridane/core/widgets/selectors';
import {
  fetchAuthorSmallWidgetData,
  fetchGlobalStatsSmallWidgetData,
  fetchRankingSmallWidgetData,
} from '@meridane/core/widgets/thunks';
import { parseJson } from '@meridane/platform/http/parseJson';
import { at, fieldsIn, isId, oddFor, type Path, put } from '@meridane/tests/oddFields';
import { type OpenedStore, openStore, run } from '@meridane/tests/openStore';
import { ANSWERED_WORK, worker } from '@meridane/tests/work';
import type { Observable } from 'rxjs';
import { expect, test, vi } from 'vitest';
import { buildReducers } from './reducers';

/** What the screens read of the state. */
const SCREENS: Readonly<Record<string, (state: RootState) => unknown>> = {
  'tips: list': (state) => [
    tips.getTipsListSortByDate(state),
    tips.getTipsListByCategories(state),
    tipLists.sortTipsByTitle(tips.getTips(state)),
    tipLists.getMostViewedTips(tips.getTips(state)),
    tipLists.getTopRatedTips(tips.getTips(state)),
  ],
  'tips: cards': (state) =>
    valuesOf(tips.getTips(state)).map((tip) => [
      tip,
      searchEqual(tipDisplay.getTipTitle(tip), 'o'),
      tipDisplay.getTipsAuthor(tip),
      tipDisplay.getTipFormatedCreationDate(tip),
      tipDisplay.getTipNotionLectureTime(tip),
      tipDisplay.getTipVideoDuration(tip),
      tipDisplay.getTipCoverImageUrl(tip)?.startsWith('http'),
      tipDisplay.getTipCategories(categories.getCategories(state), tip),
      tipDisplay.getTipQuestion(tip)?.choices?.map(({ name }) => name?.trim()),
      tips.getTipsUserMetrics(state, tip._id),
    ]),
  'tips: own': (state) => [
    editList.getDraftTipsList(state),
    editList.getValidatedTipsList(state),
    editList.getNeedValidationTipsList(state),
    editList.getRefusedTipsList(state),
  ],
  'battles: list': (state) => [
    battles.ongoingBattles(state),
    battles.concludedBattles(state),
    battles.uncompleteBattles(state, state.userProfile._id ?? ''),
  ],
  'battles: cards': (state) =>
    valuesOf(battles.selectBattles(state)).map((battle) => [
      battle,
      outcome.selectOpponent(battle, state.userProfile._id),
      outcome.battleCurrentScoreForUser(battle, state.userProfile),
      outcome.isBattleWon(battle, state.userProfile),
      battles.lessonFromBattle(state, battle),
    ]),
  'discussions: inbox': inbox.forumEntries,
  'discussions: own': discussions.userDiscussions,
  'discussions: threads': (state) =>
    valuesOf(state.comment.discussions).map((discussion) => [
      discussion,
      discussions
        .selectCommentsFromDiscussion(state, discussion._id)
        .map((comment) => [comment, discussions.writerName(state, comment), comment.body?.trim()]),
      discussions.selectLikesFromDiscussion(state, discussion),
      discussions.latestCommentFromDiscussion(state, discussion._id),
      discussion.title?.trim(),
    ]),
  'discussions: of a lesson': (state) =>
    lessons.getAllLessons(state).map(({ _id }) => discussions.discussionIdsFromLesson(state, _id)),
  // A title or body that is null or missing passes the optional call, but a number such as 5 has
  // no trim and throws, which the test counts as a fault.
  notifications: (state) =>
    valuesOf(inbox.userNotifications(state)).map((entry) => [entry, entry.title?.trim(), entry.body?.trim()]),
  'feed: entries': feed.getFeedEntries,
  'feed: recommended': feed.getRecommendedLessons,
  // The category stands beside its trimmed name because idsIn looks for records: the name alone is
  // a bare string and would add no id to the comparison.
  categories: (state) => [
    categories.selectRootCategories(state),
    categories.getAllCategoriesSortByParents(state),
    categories.selectAllCategories(state).map((category) => [category, category.name?.trim()]),
  ],
  groups: (state) => [
    groups.sortedUserGroups(state),
    groups.getFluxUserGroups(state),
    groups.getUserGroupsWithRankingMode(state),
  ],
  'lessons: lists': (state) => [
    lessons.getVisibleLessons(state),
    lessons.getAllAvailableLessons(state),
    lessons.getAllOngoingLessons(state),
    lessons.getAllAchievedLessons(state),
    lessons.getPrivateLessonsWithProgress(state),
    lessons.unAchievedLessonSelector(state),
    sortedFeaturedLessons(lessons.getAllLessons(state)),
    sortLessonsByTitle(lessons.getAllLessons(state)),
  ],
  'lessons: cards': (state) =>
    lessons
      .getAllLessons(state)
      .map((lesson) => [lesson, lessonTitle(lesson).trim(), getFilesToDownloadInLessons([lesson])]),
  'lessons: chapters': lessons.getPrivateLessonsWithChapters,
  memorize: availableQuizzes,
  'live sessions': (state) => [
    liveSessions.currentLessonSessions(state),
    liveSessions.getAvailablesLiveSessions(state),
  ],
  tracks: (state) => [
    tracks.getEnabledTracks(state),
    tracks.getTracksWithContent(state),
    trackLists.selectTracksFromSearch(tracks.getTracks(state), 'o'),
    getFilesToDownloadInTracks(tracks.getAllAvailableTracks(state)),
  ],
  'lessons: around one': ({ lessonRecommandations, lessonsActive, users, score }) => [
    valuesOf(lessonRecommandations.relatedContent).map((related) =>
      related.lessons.map((lesson) => lessonTitle(lesson)),
    ),
    valuesOf(lessonsActive.lessonsActiveHistory).map((runs) =>
      valuesOf(runs).map((run) => [run, currentMaxScore(run)]),
    ),
    valuesOf(users.users).map(names.getUserDisplayName),
    valuesOf(score.scoreByCapsule).map((entries) => ranking.getRankingExcerpt(entries, 'nobody', 5)),
  ],
  // The group is kept beside its sorted scoreboard, so a group that vanishes is noticed by its own
  // id, even when its scoreboard is empty.
  rankings: (state) =>
    ranking
      .sortedScoresGroups(state)
      .map((group) => [group, ranking.sortByUsername(ranking.scoreboardOf(group))]),
  profile: ({ userProfile }) => [
    names.getUserDisplayName(userProfile),
    names.getUserInformations(userProfile),
    names.getEmail(userProfile),
    pictures.getUserPhoto(userProfile),
  ],
  levels: (state) => [avatars.getAvatars(state), avatars.userAvatar(state), avatars.userNextAvatar(state)],
  badges: getCategoryBadgesDataList,
  organisation: (state) => [
    organisation.mustPickParentMember(state),
    design.getDesign(state),
    switches.getCustomMenuItems(state),
    switches.getWidgetCarouselBlocList(state),
    switches.isTipsModuleEnabled(state),
  ],
  // The ranking calls trim on the name without an optional step, so here even a null or missing
  // name throws, unlike in the notifications.
  widgets: (state) => [
    widgets.getAuthorSmallWidgetData(state),
    widgets.getGlobalStatsSmallWidgetData(state),
    widgets.getRankingSmallWidgetData(state)?.map(({ name }) => name.trim()),
  ],
};

/**
 * The order matters: the first of these names that holds a string identifies the record. One with
 * clientId 'b1' and _id 'x9' counts as 'b1', and its 'x9' is not collected.
 */
const IDS = ['cid', 'clientId', '_id', 'groupId', '_groupId', '_userId', '_lessonId'];

/** The ids of all records in a value. */
const idsIn = (value: unknown): ReadonlySet<unknown> => (isObject(value) ? idsInObject(value) : new Set());
/**
 * Works in turn with idsIn, which comes back here for each nested object or array, so records at
 * any depth add their ids to one flat set. Only objects reach memo, since idsIn answers other
 * values with an empty set. The value must not contain itself, or the descent would not end.
 */
const idsInObject: (value: object) => ReadonlySet<unknown> = memo((value: object) => {
  const id = IDS.map((name) => entryOf(value, name)).find((each) => typeof each === 'string');
  // Only values are searched. In { t1: { title: 'x' } } the key t1 is no id, so a collection filed
  // by id counts only through the id fields of its records.
  return new Set([id, ...Object.values(value).flatMap((entry) => [...idsIn(entry)])]);
});

/** A long answer with the record of this place, and one more that has to stay. */
function withOneOther(payload: unknown, path: Path): { readonly payload: unknown; readonly path: Path } {
  // The first number in the path marks the outermost list. For the path results, 4, title in a
  // list of ten, the list becomes entry 4 followed by entry 0, and the path becomes results, 0,
  // title. Lists further inside the record keep their length.
  const depth = path.findIndex((name) => typeof name === 'number');
  const list = at(payload, path.slice(0, depth));
  // A path without a number gives a depth of -1 and touches no list, so the payload stays as it
  // is.
  if (depth < 0 || !Array.isArray(list)) return { payload, path };
  const record = list[Number(path[depth])];
  // Compared by identity, so entry 0 gets entry 1 as its neighbour. A list of one record stays
  // alone, and then there is no neighbour to lose.
  const other = list.find((entry) => entry !== record);
  const pair = other === undefined ? [record] : [record, other];
  return { payload: put(payload, path.slice(0, depth), pair), path: path.with(depth, 0) };
}

/**
 * One reducer serves all replays. It holds no state between them, because tell hands the state in
 * each time, and undefined makes the slices start from their initial values.
 */
const reduce = buildReducers();

interface Told {
  readonly type: string;
  readonly [field: string]: unknown;
  readonly payload?: unknown;
  readonly originalData?: unknown;
}
/**
 * Reflect.apply goes around the typed actions of the reducer, which would not admit a payload with
 * an odd value in it.
 */
const tell = (state: RootState | undefined, action: Told): RootState =>
  Reflect.apply(reduce, undefined, [state, action]);

/**
 * This decides two things: the method that accept is told, and whether check may also replay what
 * was recorded after the answer.
 */
const isAnswerToRead = ({ type }: Told): boolean => type.startsWith('FETCH');
const isAnswer = ({ type }: Told): boolean => type.endsWith('_RESOLVED');

const isOwnLessons = ({ type }: Told): boolean => type === resolve(FETCH_ALL_PRIVATE_LESSONS);

/** The actions by which the answer comes into the store; none, when the request fails and its page says so. */
async function arrivalOf(answer: Told): Promise<readonly Told[]> {
  // A deep copy, so that nothing done to the payload on its way can reach the recorded action,
  // which is replayed many times.
  const sent: Told = JSON.parse(JSON.stringify(answer));
  const type = JSON.parse(JSON.stringify(sent.type.replace('_RESOLVED', '')));
  // The payload takes the way of a real response, as text through parseJson. JSON.stringify gives
  // undefined for an undefined payload, hence the text 'null' in its place.
  const parsed = JSON.parse(
    JSON.stringify(await parseJson({ text: JSON.stringify(sent.payload) ?? 'null' })),
  );
  const asked = JSON.parse(JSON.stringify(sent.originalData ?? null));
  const taken = accept<RequestType>(type, isAnswerToRead(answer) ? 'GET' : 'POST', parsed, asked);
  // An answer that is not accepted yields no action, so the replayed state simply remains what it
  // was before.
  if (!taken) return [];
  if (!isOwnLessons(answer)) return [{ ...answer, payload: taken.body }];
  // The answer to the own lessons is not replayed under its own type. Each lesson is split, and
  // shells and chapters arrive as two actions, both keyed by the _id of the shell.
  const split = lessonsInShape(parsed.results).map(splitLesson);
  return [
    { type: SAVE_LESSON_SHELL, lessons: Object.fromEntries(split.map(({ shell }) => [shell._id, shell])) },
    {
      type: SAVE_CHAPTERS,
      chapters: Object.fromEntries(split.map(({ shell, chapters }) => [shell._id, chapters])),
    },
  ];
}

const LEARNER = [
  fetchAll,
  fetchUserDiscussions,
  fetchNewTimelineActions,
  fetchScores,
  fetchAuthors,
  fetchEditTips,
  fetchDemoGroups,
  fetchAuthorSmallWidgetData,
  fetchGlobalStatsSmallWidgetData,
  fetchRankingSmallWidgetData,
];
const MANAGER = [fetchManagedUserGroups, fetchManagedUsers, fetchManagedUsersGlobalStats];

/**
 * Gives a function, so the same lists can serve as preparation or as the step under test. Each
 * thunk is made and awaited before the next, which keeps the recorded order the same from run to
 * run.
 */
const fetched = (thunks: readonly (() => Thunk<Observable<unknown>>)[]) => async (): Promise<void> => {
  for (const thunk of thunks) await run(thunk());
};

/** What a page asks for about one record. */
async function lookCloser({ store, server }: OpenedStore): Promise<void> {
  const { lessons: all, tips: allTips, tracks: allTracks } = server.state.content;
  const state = store.getState();
  // The preparation must have brought at least one battle, one discussion and one group into the
  // store. Otherwise these are undefined, and reading an id from them below fails the test.
  const [battle] = valuesOf(battles.selectBattles(state));
  const [discussion] = valuesOf(state.comment.discussions);
  const [group] = groups.sortedUserGroups(state);
  await fetched([
    () => fetchLesson(all[0]._id),
    () => fetchLessonChapters(all[0]._id),
    () => fetchLessonRecommandations(all[0]._id),
    () => fetchRankingOnCapsule(all[0]._id),
    () => fetchLessonUsers(all[0]._id),
    () => fetchLessonsActiveHistory(Object.keys(state.lessonsActive.lessonsActive)[0]),
    () => fetchDiscussionsForLesson(String(discussion._lessonId)),
    () => fetchDicussionComments({ _id: discussion._id, _discussionId: discussion._id }),
    () => fetchSingleTip(allTips[0]._id),
    () => fetchBattle(battle.clientId),
    () => fetchTrack(allTracks[0]._id),
    () => fetchUserGroup(group._id),
    () => fetchScoresForGroup(group._id),
    () => fetchLessonSessionByCode('extra'),
    fetchUser,
    fetchUserActivities,
  ])();
}

async function work(opened: OpenedStore): Promise<void> {
  // Each piece of work is synchronised before the next is made. Its answer is later checked
  // against the actions recorded before it, so that state holds the earlier pieces already
  // answered.
  for (const [, make] of ANSWERED_WORK) {
    await make(worker(opened));
    await run(syncTempData());
  }
}

// The columns are the name, the role, the preparation and the step under test. Answers from the
// preparation only form the background. An empty preparation therefore leaves the answers of
// fetchAll to be checked for the learner, while for a single record they are just the ground it
// stands on.
test.each<[string, string, (opened: OpenedStore) => Promise<void>, (opened: OpenedStore) => Promise<void>]>([
  ['what a learner fetches', 'learner', fetched([]), fetched(LEARNER)],
  ['what a manager fetches', 'manager', fetched([]), fetched(MANAGER)],
  ['a single record', 'learner', fetched([fetchAll, fetchUserDiscussions]), lookCloser],
  ['what a learner has sent', 'learner', fetched([fetchAll]), work],
])(
  'what is odd in the answer to %s costs no page and no other record',
  async (_name, as, prepare, ask) => {
    // Each record that is left out is reported.
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const told: Told[] = [];
    // The added reducer keeps no state of its own. It is there to note the actions in the order in
    // which the store reduces them.
    const opened = await openStore({
      as,
      reducers: { told: (_state: never, action: never) => void told.push(action) },
    });
    await prepare(opened);
    const prepared = told.length;
    await ask(opened);

    const faults = new Set<string>();
    // An answer to a read is put last, after all other actions, even those recorded later. The
    // SAVE_ actions are left out for the own lessons, because they would put the intact lessons
    // into the state beforehand and hide a loss.
    const check = async (answer: Told) => {
      // What was sent waits only until its answer has come.
      const others = told.filter(
        (action, i) =>
          (isAnswerToRead(answer) ? action !== answer : i < told.indexOf(answer)) &&
          !(isOwnLessons(answer) && action.type.startsWith('SAVE_')),
      );
      const before = others.reduce<RootState | undefined>(tell, undefined);
      const whole = (await arrivalOf(answer)).reduce(tell, before);
      if (!whole) return;
      // Runs outside the try below: a selector that throws on the intact answer ends the test at
      // once and is not listed as a fault.
      const expected = Object.entries(SCREENS).map(
        ([name, select]) => [name, select, idsIn(select(whole))] as const,
      );
      // Shared by all places of this answer. If two odd values lead to the same actions, for
      // example because the same record is left out both times, the screens are read only once.
      const seen = new Set<string>();

      for (const place of fieldsIn(answer.payload)) {
        const { payload, path } = withOneOther(answer.payload, place);
        const listed = idsIn(payload);
        const value = at(payload, path);
        // The record that holds the odd value may vanish itself, so its ids are excused. When no
        // step of the path satisfies isId, the prefix is empty and the whole payload is excused;
        // then only an exception can be a fault.
        const own = idsIn(at(payload, path.slice(0, path.findIndex(isId) + 1)));
        for (const odd of oddFor(value)) {
          const note = (fault: string) =>
            faults.add(`${answer.type} ${path.join('.')} ${JSON.stringify(odd)}: ${fault}`);
          try {
            const arrival = await arrivalOf({ ...answer, payload: put(payload, path, odd) });
            const text = JSON.stringify(arrival);
            if (arrival.length === 0 || seen.has(text)) continue;
            seen.add(text);
            // Starts from the same `before` each time, so one odd value leaves no mark on the
            // next. This needs reducers that do not alter the state they get.
            const after = arrival.reduce(tell, before);
            if (!after) continue;
            for (const [name, select, ids] of expected) {
              const found = idsIn(select(after));
              // Suppose the intact screen showed t1, t2 and t3, the shortened answer lists t1 and
              // t2, and own holds t1. Then only a missing t2 is a fault: t3 was cut away by
              // withOneOther, and t1 carries the odd value.
              const lost = [...ids].filter((id) => listed.has(id) && !own.has(id) && !found.has(id));
              if (lost.length > 0) note(`${name} lacks ${lost}`);
            }
          } catch (error) {
            // An exception from accepting, reducing or selecting lands here and skips the
            // remaining screens for this odd value.
            note(`${error}`);
          }
        }
      }
    };
    for (const answer of told.slice(prepared)) if (isAnswer(answer)) await check(answer);
    // Faults are gathered first, so one run shows them all. Paths were moved to index 0, so the
    // same fault in many records of a list appears once.
    expect([...faults]).toEqual([]);
  },
  120_000,
);
