import { now } from '@meridane/core/common/clock';
import type { LessonWithCategory } from '@meridane/core/lessons/joinedLesson';
import { markContentAsRead } from '@meridane/core/progress/actions';
import type { ActiveLesson } from '@meridane/core/progress/records';
import { replyQuizz, updateQuestionStartTimeStamp } from '@meridane/core/progress/replies';
import { NO_REPLY } from '@meridane/core/quizzes/answers';
import { takeScormCall } from '@meridane/core/scorm/calls';
import { type Facts, factsOfRun } from '../facts';
import type { Learner } from '../learner';
import { chapterOf, RIGHT } from './lesson';

/** A run through a lesson, or a side of a battle, on the screen. */
export interface Play {
  readonly lesson: LessonWithCategory;
  readonly held: ActiveLesson;
  /** As they are before the move. */
  readonly facts: Facts;
  readonly note: (fact: string, value: unknown) => void;
}

/** Shows a run, with all that the learner has done in it. */
export function show(learner: Learner, lesson: LessonWithCategory, record: ActiveLesson, name: string): Play {
  const facts = factsOfRun(record);
  const { entryQuizz, quizz } = chapterOf(lesson._id);
  const questions = [...entryQuizz.questions, ...quizz.questions].map(({ _id }) => _id);
  for (const fact of new Set([...questions, ...Object.keys(facts)])) {
    learner.check(`${name} ${fact}`, facts[fact]);
  }
  const note: Play['note'] = (fact, value) => learner.note(`${name} ${fact}`, value);
  return { lesson, held: learner.screens.hold(record), facts, note };
}

/** A question, and what the learner replies to it: nothing when the time is over. */
export function drawReply({ chance }: Learner, { lesson }: Play) {
  const chapter = chapterOf(lesson._id);
  const quizzName = chance.pick(['entryQuizz', 'quizz', 'quizz'] as const);
  const values = chance.pick([[RIGHT], [RIGHT], [2], [3], undefined]);
  return { chapter, quizzName, question: chance.pick(chapter[quizzName].questions), values };
}

export function noteReply({ facts, note }: Play, reply: ReturnType<typeof drawReply>): void {
  const { chapter, quizzName, question, values = NO_REPLY } = reply;
  const lost = Number(facts['lost lives'] ?? 0);
  const costsLife = quizzName === 'quizz' && values[0] !== RIGHT && lost < chapter.quizz.lifeNumber;
  if (costsLife) note('lost lives', lost + 1);
  else note(question._id, values);
}

type Move = (learner: Learner, play: Play) => void;

const seeQuestion: Move = (learner, play) => {
  const { question, quizzName } = drawReply(learner, play);
  learner.store.dispatch(updateQuestionStartTimeStamp(play.held, question._id, quizzName));
  if (!play.facts[question._id]) play.note(question._id, []);
};

const answer: Move = (learner, play) => {
  const reply = drawReply(learner, play);
  const { question, chapter, values, quizzName } = reply;
  learner.store.dispatch(replyQuizz(play.lesson, play.held, question, chapter, values, quizzName));
  noteReply(play, reply);
};

const read: Move = ({ store }, { lesson, held, facts, note }) => {
  store.dispatch(markContentAsRead(lesson, held, chapterOf(lesson._id)._id));
  if (!facts['read pages']) note('read pages', 1);
};

const workInPackage: Move = ({ store }, { lesson, held, note }) => {
  const call = { kind: 'write', key: 'cmi.suspend_data', value: `at ${now()}` } as const;
  store.dispatch(takeScormCall(call, { notion: chapterOf(lesson._id), lessonActive: held }));
  note('bookmark', call.value);
};

const MOVES: readonly Move[] = [seeQuestion, answer, answer, answer, read, workInPackage];

export const playOn: Move = (learner, play) => learner.chance.pick(MOVES)(learner, play);
