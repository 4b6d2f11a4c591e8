import { joinLists } from '../common/merge';
import { NO_REPLY } from './answers';
import type { AnswerValue } from './records';

/** An answer in a lesson, a battle or a tip. */
interface Answer {
  readonly _questionId: string;
  readonly values?: readonly AnswerValue[];
  readonly startTimeStamp?: number;
  readonly endTimeStamp?: number;
}

type Answers<A> = readonly A[] | null | undefined;

const isGiven = ({ values }: Answer): boolean => !!values?.length;
const isReply = ({ values }: Answer): boolean => !!values?.some((value) => !NO_REPLY.includes(value));
const timeOf = ({ endTimeStamp, startTimeStamp }: Answer): number => endTimeStamp ?? startTimeStamp ?? 0;
const shownAt = ({ startTimeStamp }: Answer): number => startTimeStamp ?? Number.POSITIVE_INFINITY;

function choose<A extends Answer>(known: A, later: A): A {
  if (isGiven(known) !== isGiven(later)) return isGiven(known) ? known : later;
  // The time for an answer runs from when its question was first shown.
  if (!isGiven(known)) return shownAt(later) < shownAt(known) ? later : known;
  if (isReply(known) !== isReply(later)) return isReply(known) ? known : later;
  return timeOf(later) >= timeOf(known) ? later : known;
}

/**
 * The answers of two copies of one record, one to each question. A question that was only shown never takes back an
 * answer, nor does a time that ran out; of two answers the one given later counts, and without times that of the later
 * copy.
 */
export const joinAnswers = <A extends Answer>(known: Answers<A>, later: Answers<A>): readonly A[] =>
  joinLists('_questionId', known, later, choose);

const nameOf = ({ _questionId, values, startTimeStamp, endTimeStamp }: Answer): string =>
  JSON.stringify([_questionId, values, startTimeStamp, endTimeStamp]);

/** Every answer that cost a life, also of several to one question: one that only one copy has was given there. */
export function joinLostLives<A extends Answer>(known: Answers<A>, later: Answers<A>): readonly A[] {
  const unmatched = (known ?? []).map(nameOf);
  const added = (later ?? []).filter((answer) => {
    const place = unmatched.indexOf(nameOf(answer));
    if (place >= 0) unmatched.splice(place, 1);
    return place < 0;
  });
  return [...(known ?? []), ...added];
}
