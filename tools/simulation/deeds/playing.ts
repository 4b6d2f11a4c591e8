import { now } from '@meridane/core/common/clock';
import type { LessonWithCategory } from '@meridane/core/lessons/joinedLesson';
import { markContentAsRead } from '@meridane/core/progress/actions';
import type { ActiveLesson } from '@meridane/core/progress/records';
import { replyQuizz, updateQuestionStartTimeStamp } from '@meridane/core/progress/replies';
import { NO_REPLY } from '@meridane/core/quizzes/answers';
import { takeScormCall } from '@meridane/core/scorm/calls';
import type { Chance } from '../chance';
import { type Facts, factsOfRun, nameOfLife, PACKAGE_END } from '../facts';
import type { Learner } from '../learner';
import { chapterOf, RIGHT } from './lesson';

/** A run through a lesson, or a side of a battle, on the screen. */
export interface Play {
  readonly lesson: LessonWithCategory;
  /** As its screen holds it. */
  readonly held: ActiveLesson;
  /** As it is now. */
  readonly record: ActiveLesson;
  /** As they are before the move. */
  readonly facts: Facts;
  readonly lostLives: number;
  readonly note: (fact: string, value: unknown) => void;
}

/** Shows a run, with all that the learner has done in it. */
export function show(learner: Learner, lesson: LessonWithCategory, record: ActiveLesson, name: string): Play {
  const facts = factsOfRun(record);
  // What was done in it may still be on its way, or in a run of the other device that is yet to be joined with it.
  const isRivalled = record._lessonId in learner.store.getState().lessonsActive.lessonsActiveRivals;
  if (!record.isKeptApart && !isRivalled) learner.check(name, facts);
  const note: Play['note'] = (fact, value) => learner.note(`${name} ${fact}`, value);
  const lostLives = record.archivedAnswers?.length ?? 0;
  return { lesson, held: learner.screens.hold(record), record, facts, lostLives, note };
}

const wrong = (chance: Chance): number => 2 + chance.below(1e9);

/** A question, and what the learner replies to it: nothing when the time is over. */
export function drawReply({ chance }: Learner, { lesson }: Play) {
  const chapter = chapterOf(lesson._id);
  const quizzName = chance.pick(['entryQuizz', 'quizz', 'quizz'] as const);
  // No wrong answer is given twice, so that each can be told from all others.
  const values = chance.pick([[RIGHT], [RIGHT], [wrong(chance)], [wrong(chance)], undefined]);
  return { chapter, quizzName, question: chance.pick(chapter[quizzName].questions), values };
}

export function noteReply({ lostLives, note }: Play, reply: ReturnType<typeof drawReply>): void {
  const { chapter, quizzName, question, values = NO_REPLY } = reply;
  const costsLife = quizzName === 'quizz' && values[0] !== RIGHT && lostLives < chapter.quizz.lifeNumber;
  if (costsLife) note(nameOfLife(question._id, values), 1);
  else note(question._id, values);
}

type Move = (learner: Learner, play: Play) => void;

const seeQuestion: Move = (learner, play) => {
  const { question, quizzName } = drawReply(learner, play);
  learner.store.dispatch(updateQuestionStartTimeStamp(play.held, question._id, quizzName));
};

const answer: Move = (learner, play) => {
  const reply = drawReply(learner, play);
  const { question, chapter, values, quizzName } = reply;
  // An answer has stopped the clock.
  if (!values && play.facts[question._id]) return;
  learner.store.dispatch(replyQuizz(play.lesson, play.held, question, chapter, values, quizzName));
  noteReply(play, reply);
};

const read: Move = ({ store }, { lesson, held, facts, note }) => {
  store.dispatch(markContentAsRead(lesson, held, chapterOf(lesson._id)._id));
  if (!facts['read pages']) note('read pages', 1);
};

/** A package that is opened again after its end may say that it is not through. */
export const workInPackage: Move = ({ store, chance }, { lesson, held, note }) => {
  const place = { notion: chapterOf(lesson._id), lessonActive: held };
  const write = (key: string, value: string) =>
    store.dispatch(takeScormCall({ kind: 'write', key, value }, place));
  const bookmark = `at ${now()}`;
  write('cmi.suspend_data', bookmark);
  note('bookmark', bookmark);
  const status = chance.pick(['completed', 'incomplete', undefined]);
  if (status) write('cmi.completion_status', status);
  if (status === 'completed') note(PACKAGE_END, 'reached');
};

const IN_BATTLES: readonly Move[] = [seeQuestion, answer, answer, answer, read];

export const playBattle: Move = (learner, play) => learner.chance.pick(IN_BATTLES)(learner, play);

const ALL: readonly Move[] = [...IN_BATTLES, workInPackage];

export const playOn: Move = (learner, play) => learner.chance.pick(ALL)(learner, play);
