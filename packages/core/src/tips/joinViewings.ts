import { overlay } from '../common/merge';
import { joinAnswers } from '../quizzes/joinAnswers';
import type { ActiveTipsRecord } from './records';

/**
 * What two copies of one learner's viewing of a tip say together: the answers of both, and as far as either got. Two
 * devices may each have made a record of their own: the known one keeps its name.
 */
export function joinViewings(known: ActiveTipsRecord, later: ActiveTipsRecord): ActiveTipsRecord {
  const joined = { ...overlay(known, later), clientId: known.clientId };
  const completion = Math.max(known.completion ?? 0, later.completion ?? 0);
  return {
    ...joined,
    ...(joined.answers && { answers: joinAnswers(known.answers, later.answers) }),
    ...(completion > 0 && { completion }),
  };
}
