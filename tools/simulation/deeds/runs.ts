/*
 * Lets the learner begin, go on with and end runs of lessons, some of them in a live session or a
 * battle. A deed opens a lesson, dispatches a thunk that starts or resumes a run, and reads the
 * resulting record back from the store. That record is shown as a play, which the deed may then
 * play on, answer or finish.
 */
import { currentUserLessonActive, selectBattles } from '@meridane/core/battles/selectors';
import { selectSoloMode } from '@meridane/core/battles/solo';
import { startBattle } from '@meridane/core/battles/thunks';
import { now } from '@meridane/core/common/clock';
import type { LessonWithCategory } from '@meridane/core/lessons/joinedLesson';
import { bindRunToSession, replyLive } from '@meridane/core/liveSessions/participation';
import { finishLessonAndUpdateOfflineFiles } from '@meridane/core/progress/finish';
import { finishLesson, retryLesson, startLesson } from '@meridane/core/progress/run';
import { selectActiveLesson } from '@meridane/core/progress/selectors';
import { pollOnLessonActive } from '@meridane/core/progress/thunks';
import { isBlank } from '@meridane/core/progress/traits';
import { hasQuestionBeenAnswered } from '@meridane/core/quizzes/answers';
import type { Thunk } from '@meridane/core/state/store';
import { nameOfBattle } from '../holdings';
import type { Deed, Learner } from '../learner';
import { openLesson } from './lesson';
import { drawReply, noteReply, type Play, playBattle, playOn, show, workInPackage } from './playing';

/** Shows the run that a thunk leaves the learner with; a new one puts the one before aside. */
function enter(learner: Learner, lesson: LessonWithCategory, thunk: Thunk<unknown>, session?: string): Play {
  const { store, nameOfRun } = learner;
  // The run as it stood when the lesson was opened, so it can still be compared after the thunk
  // has changed the store.
  const before = lesson.lessonActive;
  store.dispatch(thunk);
  const record = selectActiveLesson(store.getState(), lesson._id);
  if (!record) throw new Error('No run was begun');
  // An equal clientId means the earlier run goes on, and nothing is noted as begun. Without an
  // earlier run the record counts as new, but nothing is archived.
  if (record.clientId !== before?.clientId) {
    learner.screens.poll?.unsubscribe();
    if (before) learner.note(`${nameOfRun(before)} place`, 'archived');
    learner.beginRun(record, { before, session });
  }
  return show(learner, lesson, record, nameOfRun(record));
}

async function start(learner: Learner): Promise<Play> {
  const lesson = await openLesson(learner, learner.chance.pick(learner.lessons));
  return enter(learner, lesson, startLesson(learner, lesson));
}

function finish({ store }: Learner, { lesson, held, facts, note }: Play): void {
  store.dispatch(finishLessonAndUpdateOfflineFiles({ lesson, lessonActive: held }));
  // A run that had already ended is dispatched again, but its end is not noted a second time.
  if (!facts.end) note('end', 'finished');
}

export const completeLesson: Deed = async (learner) => finish(learner, await start(learner));

/** Most packages are opened more than once. */
export const openPackage: Deed = async (learner) => workInPackage(learner, await start(learner));

export const learn: Deed = async (learner) => {
  const { store, chance, screens } = learner;
  const play = await start(learner);
  const { lesson, held } = play;
  // The screens of a lesson follow each other.
  screens.poll?.unsubscribe();
  // A finished run is tried again or turned to solo mode. Of the unfinished ones, a tenth only
  // poll; of the other 90%, a blank run is played on in 0.9, which makes 81% played and 9%
  // finished, against 54% and 36% for one that isn't blank.
  if (play.facts.end) {
    enter(learner, lesson, chance.happens(0.7) ? retryLesson(lesson, held) : selectSoloMode(lesson._id));
  } else if (chance.happens(0.1)) {
    screens.poll = store.dispatch(pollOnLessonActive(held)).subscribe({ error: () => undefined });
  } else if (chance.happens(isBlank(play.record) ? 0.9 : 0.6)) {
    playOn(learner, play);
  } else {
    finish(learner, play);
  }
};

export const attend: Deed = async (learner) => {
  const { store, chance, lessons } = learner;
  const lesson = await openLesson(learner, chance.pick(lessons));
  const session = chance.happens(0.8) ? 'morning' : 'evening';
  const play = enter(learner, lesson, bindRunToSession(lesson._id, session), session);
  if (chance.happens(0.15)) return finish(learner, play);
  const reply = drawReply(learner, play);
  // Asked before the reply is dispatched, so it tells of earlier answers only. Where there was
  // one, the new reply is still sent but not noted.
  const isFinal = hasQuestionBeenAnswered(
    selectActiveLesson(store.getState(), lesson._id),
    reply.question._id,
  );
  store.dispatch(
    replyLive({
      sessionId: session,
      lessonId: lesson._id,
      asked: reply,
      shownAt: now(),
      values: reply.values,
    }),
  );
  if (!isFinal) noteReply(play, reply);
};

export const fight: Deed = async (learner) => {
  const { store, chance, note, lessons } = learner;
  const known = Object.entries(selectBattles(store.getState()));
  const battles = known.filter(([, { _lessonId }]) => lessons.includes(_lessonId));
  // With no battle on the current lessons, one has to be begun. Otherwise 30% begin another, and
  // of the 70% left, an unfinished one is played in 52.5% and ended at once in 17.5%.
  if (battles.length === 0 || chance.happens(0.3)) {
    const lesson = await openLesson(learner, chance.pick(lessons));
    const { clientId } = store.dispatch(startBattle(lesson, { _id: learner.colleague }));
    return note(nameOfBattle(clientId), 'begun');
  }
  const [id, { _lessonId }] = chance.pick(battles);
  const side = currentUserLessonActive(store.getState(), id, learner._id);
  if (!side) return;
  const play = show(learner, await openLesson(learner, _lessonId), side, nameOfBattle(id));
  if (play.facts.end) return;
  if (chance.happens(0.75)) return playBattle(learner, play);
  store.dispatch(finishLesson({ lessonActive: play.held }));
  play.note('end', 'finished');
};
