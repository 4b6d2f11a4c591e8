/*
 * Takes in finished memorize sessions, marks their answers on the server and adds the points to
 * the profile. A session is known by its owner and start time, so one that is sent again gets the
 * stored copy back and changes nothing.
 */
import { type Static, Type } from '@sinclair/typebox';
import { Refusal, route } from '../route';
import { isRight } from '../scoring';
import { kept, type LearningState, newId } from '../state';

const revision = Type.Object({
  startTimeStamp: Type.Number(),
  endTimeStamp: Type.Number(),
  _ownerUserId: Type.String(),
  answers: Type.Array(
    Type.Object({
      _questionId: Type.String(),
      values: Type.Array(Type.Unknown()),
      _chapterId: Type.Optional(Type.String()),
      _lessonId: Type.String(),
      timestamp: Type.Number(),
      validated: Type.Optional(Type.Never()),
    }),
  ),
  // The device's own.
  cid: Type.Optional(Type.Never()),
});

/** Every finished memorize session, the oldest first. */
export const revisionsOf = kept((): (Static<typeof revision> & { readonly _id: string })[] => []);

/**
 * Looks through the entry quizz and the quizz of all chapters of the lesson, without using
 * _chapterId. An unknown lesson or question counts as a wrong answer, not as an error.
 */
function isRightAnswer(state: LearningState, answer: Static<typeof revision>['answers'][number]): boolean {
  const question = state.content.lessons
    .find(({ _id }) => _id === answer._lessonId)
    ?.chapters.flatMap(({ entryQuizz, quizz }) => [
      ...(entryQuizz?.questions ?? []),
      ...(quizz?.questions ?? []),
    ])
    .find(({ _id }) => _id === answer._questionId);
  return !!question && isRight(question, answer.values);
}

/** A session brings a point for each right answer, once however often it arrives. */
export const revisionRoutes = [
  route('POST', { path: '{user}/revision', body: revision }, ({ state, account, body }) => {
    // Nobody can add a session for another account.
    if (body._ownerUserId !== account._id) throw new Refusal(403);
    const known = revisionsOf(state).find(
      ({ _ownerUserId, startTimeStamp }) =>
        _ownerUserId === account._id && startTimeStamp === body.startTimeStamp,
    );
    // Must come before the points are added, or a repeated request would pay twice.
    if (known) return known;
    // Three answers with two right turn 10 points into 12.
    const won = body.answers.filter((answer) => isRightAnswer(state, answer)).length;
    account.profile = { ...account.profile, points: account.profile.points + won };
    const stored = { ...body, _id: newId() };
    revisionsOf(state).push(stored);
    return stored;
  }),
];
