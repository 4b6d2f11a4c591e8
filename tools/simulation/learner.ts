import { startTipsActivity, startUserActivity, suspendUserActivity } from '@meridane/core/activity/thunks';
import { currentUserLessonActive, selectBattles } from '@meridane/core/battles/selectors';
import { fetchBattles, startBattle } from '@meridane/core/battles/thunks';
import { newClientId } from '@meridane/core/common/clientId';
import { now } from '@meridane/core/common/clock';
import { createDiscussion as newDiscussion } from '@meridane/core/discussions/factories';
import {
  createComment,
  createDiscussion,
  createLike,
  fetchDiscussionsForLesson,
  fetchUserDiscussions,
} from '@meridane/core/discussions/thunks';
import { createLessonSuggestion, createLessonToShare } from '@meridane/core/lessons/thunks';
import { isFinished } from '@meridane/core/progress/attempts';
import type { ActiveLesson } from '@meridane/core/progress/records';
import { replyQuizz } from '@meridane/core/progress/replies';
import { finishLesson, retryLesson, startLesson } from '@meridane/core/progress/run';
import { selectActiveLesson } from '@meridane/core/progress/selectors';
import { fetchLessonsActive } from '@meridane/core/progress/thunks';
import { findAnswer } from '@meridane/core/quizzes/answers';
import { addAnswerToRevisionSession, createRevision, finishRevision } from '@meridane/core/revisions/thunks';
import type { AppStore, Thunk } from '@meridane/core/state/store';
import { getActiveTips } from '@meridane/core/tips/activeTips';
import { createNewTip } from '@meridane/core/tips/factories';
import { createLocalTip, updateLocalTip } from '@meridane/core/tips/localThunks';
import { fetchEditTips } from '@meridane/core/tips/memberThunks';
import { MOODS } from '@meridane/core/tips/records';
import { getTipsUserMetrics } from '@meridane/core/tips/selectors';
import {
  addTipsMetricsAction,
  createActiveTips,
  fetchActiveTips,
  fetchUserTipsMetrics,
} from '@meridane/core/tips/thunks';
import { fetchCustomBadges, markBadgeAsRead } from '@meridane/core/users/badgeThunks';
import type { Observable } from 'rxjs';
import type { Chance } from './chance';

/** Who uses the phone, and what there is to use. */
export interface Learner {
  readonly store: AppStore;
  readonly chance: Chance;
  readonly _id: string;
  readonly colleague: string;
  readonly lessons: readonly string[];
  readonly tips: readonly string[];
  readonly badges: readonly string[];
  /** Notes what the learner has made, under the name that the server's holdings give it. */
  readonly note: (thing: string, value: unknown) => void;
  /** Compares what the app shows of it with what was noted. */
  readonly check: (thing: string, value: unknown) => void;
}

export type Deed = (learner: Learner) => void;

const QUESTIONS = ['q', 'r', 's'].map((_id) => ({
  _id,
  type: 'simple' as const,
  choices: [{ value: 1, good: true }, { value: 2 }, { value: 3 }],
}));

const lessonOf = (_id: string) => ({ _id, chapters: [{ _id: 'c', quizz: { questions: QUESTIONS } }] });

function checkAnswers({ check }: Learner, record: ActiveLesson, name: string): void {
  for (const { _id } of QUESTIONS) check(`${name} ${_id}`, findAnswer(record.answers, _id)?.values);
  check(`${name} end`, isFinished(record) ? 'finished' : undefined);
}

function reply({ store, chance, note }: Learner, record: ActiveLesson, name: string): void {
  const question = chance.pick(QUESTIONS);
  const value = 1 + chance.below(3);
  store.dispatch(replyQuizz(lessonOf(record._lessonId), record, question, 0, [value], 'quizz'));
  note(`${name} ${question._id}`, [value]);
}

const learn: Deed = (learner) => {
  const { store, chance, note } = learner;
  const lesson = lessonOf(chance.pick(learner.lessons));
  const current = () => selectActiveLesson(store.getState(), lesson._id);
  const record = current();
  if (record) checkAnswers(learner, record, `run ${record.clientId}`);
  if (!record) {
    store.dispatch(startLesson(learner, lesson));
    note(`run ${current()?.clientId}`, 'begun');
  } else if (isFinished(record)) {
    store.dispatch(retryLesson(lesson, record));
    note(`run ${record.clientId} place`, 'archived');
    note(`run ${current()?.clientId}`, 'begun');
  } else if (chance.happens(0.7)) {
    reply(learner, record, `run ${record.clientId}`);
  } else {
    store.dispatch(finishLesson({ lesson, lessonActive: record }));
    note(`run ${record.clientId} end`, 'finished');
  }
};

const fight: Deed = (learner) => {
  const { store, chance, note, lessons } = learner;
  const known = Object.entries(selectBattles(store.getState()));
  const battles = known.flatMap(([id, { _lessonId }]) => (lessons.includes(_lessonId) ? [id] : []));
  if (battles.length === 0 || chance.happens(0.3)) {
    const lesson = lessonOf(chance.pick(learner.lessons));
    const { clientId } = store.dispatch(startBattle(lesson, { _id: learner.colleague }));
    note(`battle ${clientId}`, 'begun');
    return;
  }
  const id = chance.pick(battles);
  const side = currentUserLessonActive(store.getState(), id, learner._id);
  if (!side) return;
  checkAnswers(learner, side, `battle ${id}`);
  if (isFinished(side)) return;
  if (chance.happens(0.7)) return reply(learner, side, `battle ${id}`);
  store.dispatch(finishLesson({ lessonActive: side }));
  note(`battle ${id} end`, 'finished');
};

const discuss: Deed = ({ store, chance, note, _id, lessons }) => {
  const text = `at ${now()}`;
  const discussions = Object.values(store.getState().comment.discussions);
  if (discussions.length === 0 || chance.happens(0.2)) {
    store.dispatch(createDiscussion(newDiscussion(_id, { _id: chance.pick(lessons) }, null, text)));
    note(`discussion ${text}`, 'opened');
  } else if (chance.happens(0.7)) {
    store.dispatch(createComment(_id, chance.pick(discussions), text));
    note(`comment ${text}`, 'said');
  } else {
    store.dispatch(createLike(_id, chance.pick(discussions)));
    note(`upvote ${now()}`, 'said');
  }
};

const recommend: Deed = ({ store, chance, note, _id, colleague, lessons }) => {
  const lesson = chance.pick(lessons);
  store.dispatch(createLessonToShare(lesson, colleague));
  note(`share ${_id} to ${colleague}: ${lesson}`, 'sent');
};

const suggest: Deed = ({ store, chance, note, lessons }) => {
  const question = { type: 'simple' as const, title: 'Which drill for tiles?' };
  const { clientId } = store.dispatch(createLessonSuggestion(question, { _id: chance.pick(lessons) }));
  note(`suggestion ${clientId}`, 'made');
};

const memorize: Deed = ({ store, chance, note, lessons }) => {
  const count = chance.below(3);
  store.dispatch(createRevision());
  for (let i = 0; i < count; i++) {
    const answer = { _questionId: 'q', values: [i] };
    const lesson = { _id: chance.pick(lessons) };
    store.dispatch(addAnswerToRevisionSession(lesson, { _id: 'c' }, { _id: 'q' }, answer));
  }
  store.dispatch(finishRevision(10));
  // A clock that was set back may show the same time twice.
  note(`revision ${now()} of ${count}`, 'made');
};

const watchTip: Deed = ({ store, chance, note, check, tips }) => {
  const _tipsId = chance.pick(tips);
  const known = getActiveTips(store.getState(), _tipsId);
  const { clientId, completion = 0 } = known ?? { clientId: newClientId() };
  if (known) check(`viewing ${clientId}`, completion);
  store.dispatch(createActiveTips({ ...known, clientId, _tipsId, completion: completion + 1 }));
  note(`viewing ${clientId}`, completion + 1);
};

const feel: Deed = ({ store, chance, note, tips: [tipsId] }) => {
  const moodType = chance.pick(Object.values(MOODS));
  const isOn = !!getTipsUserMetrics(store.getState(), tipsId)?.[moodType];
  store.dispatch(addTipsMetricsAction({ type: isOn ? 'REMOVE_MOOD' : 'ADD_MOOD', moodType, tipsId }));
  note(`mood ${tipsId}`, isOn ? undefined : moodType);
};

const readBadge: Deed = ({ store, chance, note, badges }) => {
  const badge = chance.pick(badges);
  store.dispatch(markBadgeAsRead(badge));
  note(`badge ${badge}`, 'seen');
};

/** What is being counted ends now. */
export function noteTime({ store, note }: Pick<Learner, 'store' | 'note'>): void {
  for (const { duration, startDate } of Object.values(store.getState().userActivity.userActivities)) {
    if (!duration) note(`time from ${startDate}`, Math.max(1, now() - Date.parse(startDate)));
  }
}

const spendTime: Deed = (learner) => {
  const { store, chance, lessons, tips } = learner;
  const activities = Object.values(store.getState().userActivity.userActivities);
  if (activities.some(({ duration }) => !duration)) {
    noteTime(learner);
    store.dispatch(suspendUserActivity());
  } else if (chance.happens(0.7)) {
    store.dispatch(startUserActivity(chance.pick(lessons), 'learn'));
  } else {
    store.dispatch(startTipsActivity({ tipsId: chance.pick(tips), tipsActiveCid: 'c' }));
  }
};

const publish: Deed = ({ store, chance, note, check }) => {
  const { tempTips, tips } = store.getState().memberTips;
  const known = Object.values({ ...tips, ...tempTips });
  for (const { cid, notion } of known) check(`tip ${cid}`, notion?.name);
  const tip = known.length === 0 || chance.happens(0.4) ? createNewTip('information') : chance.pick(known);
  const name = `Tip of ${now()}`;
  const next = { ...tip, notion: { ...tip.notion, name, content: 'Wear gloves.' }, _canBePublished: true };
  store.dispatch(known.includes(tip) ? updateLocalTip(next) : createLocalTip(next));
  note(`tip ${tip.cid}`, name);
};

type Fetch = (learner: Learner) => Thunk<Observable<unknown>>;

/** What the app asks for where the learner's own things are shown. */
const FETCHES: readonly Fetch[] = [
  ({ store }) => fetchLessonsActive(store.getState().lessonsActive.since),
  ({ chance, lessons }) => fetchDiscussionsForLesson(chance.pick(lessons)),
  fetchBattles,
  fetchUserDiscussions,
  fetchEditTips,
  fetchActiveTips,
  fetchUserTipsMetrics,
  fetchCustomBadges,
];

const look: Deed = (learner) => {
  const fetch = learner.chance.pick(FETCHES);
  learner.store.dispatch(fetch(learner)).subscribe({ error: () => undefined });
};

const DEEDS: readonly Deed[] = [
  learn,
  fight,
  discuss,
  recommend,
  suggest,
  memorize,
  watchTip,
  feel,
  readBadge,
  spendTime,
  publish,
];

/** What one learner does, again and again: a few things often show more than all things once. */
export function chooseHabits(chance: Chance): readonly Deed[] {
  const favourites = Array.from({ length: 3 }, () => chance.pick(DEEDS));
  return [...favourites, ...favourites, chance.pick(DEEDS), look];
}
