/*
 * Plays a live session with 200 participants from the server's side and measures one learner's
 * page under the stream of updates. `push` stores a changed session and emits it to the whole
 * namespace, and `everybodyAnswers` repeats this with a growing number of answers. The page moves
 * from the question to the ranking through these pushes alone. The learner has to enter first,
 * since an emitted event reaches only sockets that are connected.
 */
import { liveSession } from '../../../server/src/content/liveSessions';
import { LEARNER_NAMESPACE } from '../../../server/src/live/rooms';
import { liveSessionsOf } from '../../../server/src/routes/liveSessions';
import { enterSession } from '../../../tests/live';
import { ONE_FRAME, type Scenes } from '../scenes';

const PARTICIPANTS = 200;
/** Between two answers in the room, in milliseconds. */
const INTERVAL = 50;

/** What the server has counted after so many answers. Each of them moves somebody to the top. */
const resultsAfter = (answers: number, _questionId: string) => ({
  users: PARTICIPANTS,
  answerStats: [{ _questionId, nbParticipants: answers, values: [{ val: 1, nb: answers }] }],
  rankings: Array.from({ length: PARTICIPANTS }, (_, place) => {
    // Those who answered stand in reverse order, the rest follow in their own. After 3 answers the
    // places hold users 2, 1, 0, 3, 4 and so on, so nobody appears twice.
    const user = place < answers ? answers - 1 - place : place;
    // The score falls with the place, as a ranking needs: after 3 answers it reads 12, 11, 10 and
    // then zeros.
    const score = place < answers ? 10 + user : 0;
    return { userId: `user ${user}`, userName: `Participant ${user}`, rank: place + 1, score };
  }),
});

/** A full room, in which every answer sends the whole session to every device. */
export const scenes: Scenes = {
  content: (large) => ({
    ...large,
    liveSessions: [
      liveSession(1, { _lessonId: large.lessons[0]._id, code: 'full', startDate: '2030-01-01T09:00:00Z' }),
    ],
  }),
  async play({ page, server, measure, sees, tap }) {
    const { liveSessions, lessons } = server.state.content;
    const [chapter] = lessons[0].chapters;
    const _currentQuestionId = chapter.quizz?.questions[0]._id ?? '';
    const push = (presenterScreen: string, answers: number) => {
      // Starts from the same stored session at each push and replaces status and results whole, so
      // nothing is left over from the push before.
      const session = {
        ...liveSessions[0],
        statusData: { presenterScreen, _currentChapterId: chapter._id, _currentQuestionId },
        resultData: resultsAfter(answers, _currentQuestionId),
      };
      // Stores the session as well as sending it, so that the server's state agrees with what the
      // devices were told.
      liveSessionsOf(server.state).set(session._id, session);
      server.sockets.of(LEARNER_NAMESPACE).emit('updated', session);
    };
    const everybodyAnswers = async (screen: string, count = PARTICIPANTS) => {
      // Counts from 1 at each call, so a new series sets the results back. With 50 ms between
      // pushes, 200 answers take at least ten seconds.
      for (let answers = 1; answers <= count; answers++) {
        push(screen, answers);
        await new Promise((resolve) => setTimeout(resolve, INTERVAL));
      }
    };
    const choice = page.getByRole('radio', { name: 'Answer number 2' });

    await enterSession(page, liveSessions[0]);
    await sees('1 connected users');
    push('question', 0);
    await page.getByTestId('live.question').waitFor();
    await measure('the intro plays', () => page.waitForTimeout(1500), { components: { Shape: 0 } });
    await choice.waitFor();
    // The note that the question was shown has been sent.
    await page.waitForTimeout(4000);
    // Forty pushes last about two seconds and the tap comes after one, so it falls in the middle
    // of the stream.
    const choose = () =>
      Promise.all([everybodyAnswers('question', 40), page.waitForTimeout(1000).then(() => tap(choice))]);
    await measure('a choice among the pushes', choose, ONE_FRAME);
    // The results differ from push to push, but the open question does not show them, so nothing
    // at all may be drawn.
    await measure('200 pushes under the open question', () => everybodyAnswers('question'), { drawn: 0 });
    // Here the results are on show: each push puts somebody else on top of 200 lines, of which no
    // more than 60 may be mounted.
    await measure('200 pushes of the ranking', () => everybodyAnswers('ranking'), {
      row: '[data-testid="live.ranking.line"]',
      rows: 60,
    });
  },
};
