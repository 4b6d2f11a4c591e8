import { setClock } from '@meridane/core/common/clock';
import { queueLessonRating } from '@meridane/core/lessons/actions';
import { createStarRating } from '@meridane/core/lessons/sharing';
import type { ActiveLesson, BattleRecord } from '@meridane/core/progress/records';
import type { Action, OriginalData, RequestBody, RequestType } from '@meridane/core/state/actions';
import {
  ADD_MOOD_TO_TIPS,
  ADD_USER_TIPS_METRIC_ACTION,
  ARCHIVE_ACTIVE_LESSON,
  CHANGE_OWNER_MEMBER_ID,
  CREATE_ACTIVE_LESSON,
  CREATE_BATTLE,
  CREATE_LESSON_SUGGESTION,
  CREATE_NEW_COMMENT,
  CREATE_NEW_DISCUSSION,
  CREATE_OR_UPDATE_TIP,
  CREATE_OR_UPDATE_TIPS_ACTIVE,
  FETCH_BATTLE,
  FETCH_BATTLES,
  FETCH_EDIT_TIPS,
  FETCH_LESSON_SESSIONS,
  FETCH_TIPS_ACTIVE,
  FETCH_USER_TIPS_METRICS,
  FINISH_BATTLE_ACTIVE_LESSON,
  FINISH_REVISION_SESSION,
  FINISH_USER_ACTIVITY,
  LOGOUT,
  RATE_LESSON,
  REMOVE_MOOD_TO_TIPS,
  RESET_ACTIVE_LESSON,
  SEND_ARCHIVE_LESSON,
  SEND_CREATE_BATTLE,
  SEND_CREATE_DISCUSSION,
  SEND_CREATE_LESSON_SUGGESTION,
  SEND_CREATE_TIPS_ACTIVE,
  SEND_MARK_BADGE_AS_READ,
  SEND_POST_NEW_COMMENT_IN_DISCUTION,
  SEND_REVISION_SESSION,
  SEND_SHARE_LESSON,
  SEND_UPDATE_ACTIVE_LESSON,
  SEND_UPDATE_BATTLE,
  SHARE_LESSON,
  START_USER_ACTIVITY,
  SYNCHRONIZE_USER_ACTIVITIES,
  UPDATE_ACTIVE_LESSON,
  UPDATE_BATTLE_ACTIVE_LESSON,
  UPDATE_TIP_LOCAL,
  UPDATE_USER_PROFILE,
} from '@meridane/core/state/actionTypes';
import { rejectedAction, resolvedAction, startAction } from '@meridane/core/state/lifecycle';
import { REHYDRATE_STATE } from '@meridane/core/state/restore';
import { initialState, type RootState } from '@meridane/core/state/rootState';
import type { Queue } from '@meridane/core/sync/queue';
import { QUEUES, type QueueName } from '@meridane/core/sync/queues';
import type { TipsMetricAction } from '@meridane/core/tips/records';
import { markBadgeAsRead } from '@meridane/core/users/badgeThunks';
import { changeProfile } from '@meridane/core/users/thunks';
import { describe, expect, it, onTestFinished } from 'vitest';
import { configureStore } from './configureStore';
import { buildReducers } from './reducers';

const reduce = buildReducers();
const run = (state: RootState, ...actions: Action[]): RootState => actions.reduce(reduce, state);

/** What a new run of the app finds in its storage. */
const restart = (state: RootState): RootState =>
  run(initialState, { type: REHYDRATE_STATE, payload: JSON.parse(JSON.stringify(state)) });

const failure = { message: 'no answer', isNetworkError: true, method: 'POST' };
const lesson = (entries: Partial<ActiveLesson> = {}): ActiveLesson => ({
  _lessonId: 'lesson',
  clientId: 'run',
  ...entries,
});
const side = lesson({ type: 'battle', battleId: 'battle' });
const battle: BattleRecord = { clientId: 'battle', _lessonId: 'lesson', users: [] };
const revision = { cid: 'r', startTimeStamp: 1, answers: [], endTimeStamp: 2 };
const viewing = { clientId: 'v', _tipsId: 'tip' };
const comment = { type: 'comment', body: 'Why?' } as const;
const tip = { cid: 'tip', tipsType: 'information', _canBePublished: true } as const;
const stars = (score: number) => createStarRating({ _id: 'u' }, { _id: 'lesson' }, score);

const mood: TipsMetricAction = { type: 'ADD_MOOD', moodType: 'like', tipsId: 'tip' };

/** How a send can end. */
const endsOf = <K extends RequestType>(type: K, body: RequestBody<K>, sent: OriginalData<K>) => ({
  confirmed: resolvedAction(type, body, sent),
  refused: rejectedAction(type, failure, sent),
});

interface Entry<T> {
  /** Queues the record for the first time, or a later version of it. */
  readonly change: (version: number) => readonly Action[];
  readonly ends: (record: T) => { readonly confirmed: Action; readonly refused: Action };
}

/** What must hold for every queue; `change` puts one entry into it. */
function rulesOf<T>({ waiting, work, keptFor }: Queue<T>, { change, ends }: Entry<T>) {
  const read = (state: RootState) => waiting(state).map(({ key, record }) => ({ key, record }));
  const only = (state: RootState) => {
    const entries = read(state);
    expect(entries).toHaveLength(1);
    return entries[0];
  };
  const send = (state: RootState) => ends(only(state).record);
  return {
    staysUntilConfirmed() {
      const queued = restart(run(initialState, ...change(1)));
      const refused = restart(run(queued, send(queued).refused));
      expect(read(refused)).toEqual(read(queued));
      expect(read(restart(run(refused, send(refused).confirmed)))).toEqual([]);
    },
    outlivesSession() {
      const queued = run(initialState, ...change(1));
      const kept = run(initialState, { type: REHYDRATE_STATE, payload: work(queued) });
      expect(only(kept)).toEqual(only(queued));
    },
    leavesWhenDropped() {
      const store = configureStore()(reduce);
      for (const action of change(1)) store.dispatch(action);
      const [{ drop }] = waiting(store.getState());
      if (drop) store.dispatch(drop);
      expect(read(store.getState())).toHaveLength(drop ? 0 : 1);
    },
    leavesWithItsOwner() {
      const queued = run(initialState, ...change(1));
      const elsewhere = run(queued, { type: CHANGE_OWNER_MEMBER_ID, _ownerMemberId: 'other' });
      expect(read(elsewhere)).toEqual(keptFor === 'user' ? read(queued) : []);
      expect(read(run(queued, { type: LOGOUT }))).toEqual([]);
    },
    keepsChangeAfterClockWasSetBack() {
      const queued = run(initialState, ...change(1));
      const { confirmed } = send(queued);
      setClock(() => 1);
      onTestFinished(() => setClock());
      const changed = run(queued, confirmed, ...change(2));
      // The same copy was on its way twice.
      expect(read(run(changed, confirmed))).toMatchObject(read(changed));
    },
    keepsLaterChange() {
      const queued = run(initialState, ...change(1));
      const changed = run(queued, ...change(2));
      const waits = restart(run(changed, send(queued).confirmed));
      // The answer may have told the id that the server gave the record.
      expect(read(waits)).toMatchObject(read(changed));
      expect(read(run(waits, send(waits).confirmed))).toEqual([]);
    },
  };
}

const changedDuringSend = {
  runs: rulesOf(QUEUES.runs, {
    change: (version) => [
      { type: UPDATE_ACTIVE_LESSON, payload: lesson({ score: version }), timestamp: 1000 - version },
    ],
    ends: (record) => endsOf(SEND_UPDATE_ACTIVE_LESSON, { ...record, _id: 's' }, record),
  }),
  archivedRuns: rulesOf(QUEUES.archivedRuns, {
    change: (version) => [
      { type: ARCHIVE_ACTIVE_LESSON, activeLesson: lesson({ score: version }), timestamp: 1000 - version },
    ],
    ends: (record) => endsOf(SEND_ARCHIVE_LESSON, {}, record),
  }),
  battleSides: rulesOf(QUEUES.battleSides, {
    change: (version) => [
      { type: UPDATE_BATTLE_ACTIVE_LESSON, payload: { ...side, score: version }, timestamp: 1000 - version },
    ],
    ends: (record) => endsOf(SEND_UPDATE_BATTLE, battle, record),
  }),
  tips: rulesOf(QUEUES.tips, {
    change: (version) => [
      {
        type: UPDATE_TIP_LOCAL,
        tip: { ...tip, notion: { name: `${version}`, content: 'Wear gloves.' } },
      },
    ],
    ends: (record) => endsOf(CREATE_OR_UPDATE_TIP, { cid: 'tip', updatedAt: '1999-01-01' }, record),
  }),
  tipViewings: rulesOf(QUEUES.tipViewings, {
    change: (version) => [
      { type: CREATE_OR_UPDATE_TIPS_ACTIVE, tipsId: 'tip', tipsActive: { ...viewing, completion: version } },
    ],
    ends: (record) => endsOf(SEND_CREATE_TIPS_ACTIVE, viewing, record),
  }),
  ratings: rulesOf(QUEUES.ratings, {
    change: (version) => [queueLessonRating(stars(version))],
    ends: (record) => endsOf(RATE_LESSON, {}, record),
  }),
  profile: rulesOf(QUEUES.profile, {
    change: (version) => [changeProfile({ fields: { thumbnail_url: `${version}` } })],
    ends: (record) => endsOf(UPDATE_USER_PROFILE, {}, record),
  }),
};

const sentOnce = {
  battles: rulesOf(QUEUES.battles, {
    change: () => [{ type: CREATE_BATTLE, battle, timestamp: 1000 }],
    ends: (record) => endsOf(SEND_CREATE_BATTLE, record, record),
  }),
  revisions: rulesOf(QUEUES.revisions, {
    change: () => [{ type: FINISH_REVISION_SESSION, revision, pointsWon: 1 }],
    ends: (record) => endsOf(SEND_REVISION_SESSION, undefined, record),
  }),
  times: rulesOf(QUEUES.times, {
    change: () => [
      {
        type: START_USER_ACTIVITY,
        cid: 'a',
        activity: { cid: 'a', type: 'learn', startDate: '2026-01-01T10:00:00Z' },
      },
      { type: FINISH_USER_ACTIVITY, time: Date.parse('2026-01-01T10:01:30Z') },
    ],
    ends: (record) => endsOf(SYNCHRONIZE_USER_ACTIVITIES, { ...record, _id: 's' }, record),
  }),
  discussions: rulesOf(QUEUES.discussions, {
    change: () => [{ type: CREATE_NEW_DISCUSSION, discussion: { _id: 'c', toCreate: true } }],
    ends: (record) => endsOf(SEND_CREATE_DISCUSSION, { _id: 's' }, record),
  }),
  comments: rulesOf(QUEUES.comments, {
    change: () => [
      { type: CREATE_NEW_DISCUSSION, discussion: { _id: 's' } },
      { type: CREATE_NEW_COMMENT, comment: { ...comment, _id: 'c', toCreate: true }, discussionId: 's' },
    ],
    ends: ({ _discussionId: discussionId, ...sent }) =>
      endsOf(SEND_POST_NEW_COMMENT_IN_DISCUTION, { ...comment, _id: 't' }, { comment: sent, discussionId }),
  }),
  moods: rulesOf(QUEUES.moods, {
    change: () => [{ type: ADD_USER_TIPS_METRIC_ACTION, action: mood }],
    ends: (record) => endsOf(ADD_MOOD_TO_TIPS, {}, record),
  }),
  shares: rulesOf(QUEUES.shares, {
    change: () => [
      { type: SHARE_LESSON, lessonShared: { clientId: 'share', _lessonId: 'lesson', _userId: 'u' } },
    ],
    ends: (record) => endsOf(SEND_SHARE_LESSON, {}, record),
  }),
  suggestions: rulesOf(QUEUES.suggestions, {
    change: () => [
      { type: CREATE_LESSON_SUGGESTION, lessonSuggestion: { clientId: 's', question: { type: 'simple' } } },
    ],
    ends: (record) => endsOf(SEND_CREATE_LESSON_SUGGESTION, record, record),
  }),
  seenBadges: rulesOf(QUEUES.seenBadges, {
    change: () => [markBadgeAsRead('badge')],
    ends: (badgeId) => endsOf(SEND_MARK_BADGE_AS_READ, { _id: badgeId }, { badgeId }),
  }),
};

const rules = { ...changedDuringSend, ...sentOnce } satisfies Record<QueueName, unknown>;

describe.each(Object.entries(rules))('the queue of %s', (_, rule) => {
  it('keeps them over failures and restarts until the server has confirmed them', rule.staysUntilConfirmed);
  it('lets go of one that is dropped, if it can be', rule.leavesWhenDropped);
  it('is put aside with all that waits in it when the session expires', rule.outlivesSession);
  it(
    'is empty for the next user, and in another organisation unless it is kept for the user',
    rule.leavesWithItsOwner,
  );
});

describe.each(Object.entries(changedDuringSend))('the queue of %s', (_, rule) => {
  it('keeps a change made during the send, whatever the clock says', rule.keepsLaterChange);
  it('keeps a change made after the clock was set back', rule.keepsChangeAfterClockWasSetBack);
});

it('a rating that the server will never take waits no longer, but for a later choice', () => {
  const refused = rejectedAction(RATE_LESSON, { ...failure, status: 404 }, stars(3));
  const waiting = (score: number) =>
    run(initialState, queueLessonRating(stars(score)), refused).lessonsActivity.lessonsRatingTemp;
  expect([waiting(3), waiting(5)]).toEqual([{}, { lesson: stars(5) }]);
});

describe('two attempts at one lesson', () => {
  const first = lesson({ achieved: 100 });
  const second = lesson({ clientId: 'second', achieved: 100 });
  const third = lesson({ clientId: 'third' });
  const retry = (old: ActiveLesson, fresh: ActiveLesson, timestamp: number): Action[] => [
    { type: ARCHIVE_ACTIVE_LESSON, activeLesson: old, timestamp },
    { type: RESET_ACTIVE_LESSON, activeLesson: fresh, oldActiveLesson: old, timestamp },
  ];
  const offline = restart(run(initialState, ...retry(first, second, 10), ...retry(second, third, 20)));
  const archives = (state: RootState) => Object.values(state.lessonsActive.lessonsActiveArchiveTemp);

  it('both wait to be archived, the first under its lesson, and each leaves on its own', () => {
    const { lessonsActive } = offline;
    expect(lessonsActive.lessonsActiveArchiveTemp.lesson).toMatchObject(first);
    expect(archives(offline)).toMatchObject([first, second]);
    const again = run(offline, { type: ARCHIVE_ACTIVE_LESSON, activeLesson: second, timestamp: 30 });
    expect(archives(again)).toMatchObject([first, { ...second, updateTimeStamp: 30 }]);
    const [sentFirst, sentSecond] = archives(offline);
    const one = run(offline, resolvedAction(SEND_ARCHIVE_LESSON, {}, sentFirst));
    expect(archives(one)).toEqual([sentSecond]);
    expect(archives(run(one, resolvedAction(SEND_ARCHIVE_LESSON, {}, sentSecond)))).toEqual([]);
  });

  it('the answer to the first does not take the fresh one out of the queue', () => {
    const started = run(initialState, { type: CREATE_ACTIVE_LESSON, payload: first, timestamp: 10 });
    const sent = started.lessonsActive.lessonsActiveTemp.lesson;
    const { lessonsActive } = run(
      started,
      ...retry(sent, second, 10),
      resolvedAction(SEND_UPDATE_ACTIVE_LESSON, { ...first, _id: 's' }, sent),
    );
    expect(lessonsActive.lessonsActiveTemp.lesson).toMatchObject(second);
  });
});

it('what was sent while a list was on its way is not lost to it, also when a second list has been asked for', () => {
  const tip = { cid: 'tip', notion: { name: 'New' } };
  const viewing = { clientId: 'v', _tipsId: 'tip', completion: 100 };
  const mood: TipsMetricAction = { type: 'ADD_MOOD', moodType: 'like', tipsId: 'tip' };
  const asked = (opId: number) => [
    startAction(FETCH_BATTLES, undefined, opId),
    startAction(FETCH_EDIT_TIPS, undefined, opId),
    startAction(FETCH_TIPS_ACTIVE, undefined, opId),
    startAction(FETCH_USER_TIPS_METRICS, undefined, opId),
  ];
  const lists = (opId: number) => [
    resolvedAction(FETCH_BATTLES, { results: [] }, undefined, opId),
    resolvedAction(FETCH_EDIT_TIPS, [], undefined, opId),
    resolvedAction(FETCH_TIPS_ACTIVE, [{ ...viewing, completion: 0 }], undefined, opId),
    resolvedAction(FETCH_USER_TIPS_METRICS, {}, undefined, opId),
  ];
  const shown = ({ battles, memberTips, tipsActive, tipsMetrics }: RootState) => [
    battles.battles,
    memberTips.tips,
    tipsActive.tipsActivePersisted.tip.completion,
    tipsMetrics.metrics.tip?.like,
  ];
  const early = run(
    initialState,
    ...asked(1),
    { type: CREATE_BATTLE, battle, timestamp: 1 },
    resolvedAction(SEND_CREATE_BATTLE, battle, battle),
    resolvedAction(CREATE_OR_UPDATE_TIP, tip, tip),
    resolvedAction(SEND_CREATE_TIPS_ACTIVE, viewing, viewing),
    resolvedAction(ADD_MOOD_TO_TIPS, {}, mood),
    ...asked(2),
    ...lists(1),
  );
  expect(shown(early)).toEqual([{ battle }, { tip }, 100, 1]);
  // Who has seen a tip to its end has done so on every device.
  expect(shown(run(early, ...lists(2)))).toEqual([{}, {}, 100, undefined]);
});

it('a list that arrives after a newer one changes nothing', () => {
  const lists = (opId: number, isFull: boolean) => [
    resolvedAction(FETCH_BATTLES, { results: isFull ? [battle] : [] }, undefined, opId),
    resolvedAction(FETCH_EDIT_TIPS, isFull ? [{ cid: 'tip' }] : [], undefined, opId),
    resolvedAction(FETCH_USER_TIPS_METRICS, isFull ? { tip: { like: 1 } } : {}, undefined, opId),
    resolvedAction(
      FETCH_LESSON_SESSIONS,
      isFull ? [{ _id: 'session', _lessonId: 'l' }] : [],
      undefined,
      opId,
    ),
  ];
  const known = ({ battles, memberTips, tipsMetrics, lessonSession }: RootState) =>
    [battles.battles, memberTips.tips, tipsMetrics.metrics, lessonSession.lessonSessions].flatMap(
      Object.keys,
    );
  const state = run(initialState, ...lists(2, true), ...lists(1, false));
  expect(known(state)).toEqual(['battle', 'tip', 'tip', 'session']);
  expect(known(run(state, ...lists(3, false)))).toEqual([]);
});

it('a battle shows neither side as it was while a newer one waits', () => {
  const queued = run(
    initialState,
    { type: CREATE_BATTLE, battle, timestamp: 1 },
    resolvedAction(SEND_CREATE_BATTLE, battle, battle),
    { type: UPDATE_BATTLE_ACTIVE_LESSON, payload: side, timestamp: 10 },
    { type: FINISH_BATTLE_ACTIVE_LESSON, payload: { ...side, achieved: 100 } },
  );
  const late = resolvedAction(SEND_UPDATE_BATTLE, { ...battle, _id: 's' }, { ...side, updateTimeStamp: 10 });
  expect(run(queued, late)).toBe(queued);
});

it('a battle keeps the moves that were confirmed before its creation was', () => {
  const played = { ...battle, users: [{ _userId: 'u', lessonActive: { ...side, achieved: 100 } }] };
  const { battles } = run(
    initialState,
    { type: CREATE_BATTLE, battle, timestamp: 1 },
    resolvedAction(SEND_UPDATE_BATTLE, played, side),
    resolvedAction(SEND_CREATE_BATTLE, battle, battle),
  );
  expect(battles).toMatchObject({ tempBattles: {}, battles: { battle: played } });
});

it('a battle keeps the moves that were confirmed while it was asked for', () => {
  const played = { ...battle, users: [{ _userId: 'u', lessonActive: { ...side, achieved: 100 } }] };
  const ask = (opId: number) => startAction(FETCH_BATTLE, undefined, opId);
  const answer = (opId: number) => resolvedAction(FETCH_BATTLE, battle, undefined, opId);
  const state = run(
    initialState,
    ask(1),
    resolvedAction(SEND_UPDATE_BATTLE, played, side),
    ask(2),
    answer(1),
  );
  expect(state.battles.battles).toEqual({ battle: played });
  expect(run(state, answer(2)).battles.battles).toEqual({ battle });
});

it('a battle’s creation that is confirmed after another organisation was looked at brings back no old moves', () => {
  const played = { ...battle, users: [{ _userId: 'u', lessonActive: { ...side, achieved: 100 } }] };
  const { battles } = run(
    initialState,
    { type: CREATE_BATTLE, battle, timestamp: 1 },
    resolvedAction(SEND_UPDATE_BATTLE, played, side),
    { type: CHANGE_OWNER_MEMBER_ID, _ownerMemberId: 'other' },
    { type: CHANGE_OWNER_MEMBER_ID, _ownerMemberId: 'first' },
    resolvedAction(SEND_CREATE_BATTLE, battle, battle),
  );
  expect(battles.battles).toEqual({});
});

it('moods leave in the order in which they were sent, and the last one stays the learner’s wish', () => {
  const mood = (type: TipsMetricAction['type']): TipsMetricAction => ({
    type,
    moodType: 'like',
    tipsId: 'tip',
  });
  const [add, remove] = [mood('ADD_MOOD'), mood('REMOVE_MOOD')];
  const queued = run(
    initialState,
    ...[add, remove, add].map((action) => ({ type: ADD_USER_TIPS_METRIC_ACTION, action }) as const),
  );
  const one = restart(run(queued, resolvedAction(ADD_MOOD_TO_TIPS, {}, add)));
  expect(one.tipsMetrics).toMatchObject({
    actions: { tip: [remove, add] },
    metrics: { tip: { like: 1, usefull: 0 } },
  });
  const two = run(one, resolvedAction(REMOVE_MOOD_TO_TIPS, {}, remove));
  expect(two.tipsMetrics).toMatchObject({
    actions: { tip: [add] },
    metrics: { tip: { like: 0, usefull: 0 } },
  });
  expect(run(two, resolvedAction(REMOVE_MOOD_TO_TIPS, {}, remove)).tipsMetrics.actions).toEqual({
    tip: [add],
  });
});
