/*
 * Adds a lesson with a quiz of 13 questions, then measures its opening, one verdict, ten answers
 * in a row and the ticking of a time limit. The questions are used up in order: one answer to warm
 * up, one for the verdict and ten for the series make twelve, so one is left over. A new
 * measurement that answers questions needs a higher `QUESTIONS`.
 */
import { ONE_FRAME, type Scenes } from '../scenes';

const LESSON = `${'9'.repeat(23)}1`;
const QUESTIONS = 13;

/** Opening a lesson, and answering in it. */
export const scenes: Scenes = {
  lessons: [20, 2000],
  // One more lesson, not yet begun, whose first chapter is a long quiz.
  content(large) {
    const [like] = large.lessons;
    const [first, ...others] = like.chapters;
    const [asked] = first.quizz?.questions ?? [];
    // Copies one question 13 times. `10 + n` runs from 10 to 22 and so has two digits throughout,
    // which keeps the ids distinct and all 24 characters long.
    const questions = Array.from({ length: QUESTIONS }, (_, n) => ({
      ...asked,
      _id: `${'8'.repeat(22)}${10 + n}`,
    }));
    // Builds new objects and swaps the quiz of the first chapter only, so the lesson that served
    // as model stays as it was in the list.
    const chapters = [{ ...first, quizz: { type: 'question-list' as const, questions } }, ...others];
    return {
      ...large,
      lessons: [{ ...like, _id: LESSON, title: 'A long quiz', chapters }, ...large.lessons],
    };
  },
  async play({ page, measure, tap }) {
    const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();
    const open = () =>
      page.evaluate((_id) => meridane.getDispatch()(meridane.actions.goToLesson({ _id })), LESSON);
    // The run is started before the lesson is shown, so the measured opening finds it begun.
    await page.evaluate((_id) => meridane.startLesson(_id), LESSON);
    // The new run has been sent.
    await page.waitForTimeout(5000);
    await measure('a stored lesson opens', open, { until: 'Step 1', took: 400, same: ['drawn'] });

    await press('Start');
    await press('Next');
    await press('Continue');
    const choose = () => page.getByRole('radio', { name: 'Answer number 2' }).click();
    const answer = async () => {
      await choose();
      await press('Confirm');
      await press(/^Next/);
    };
    await answer();

    // The choice is made ahead of the measurement, which leaves the tap on "Confirm" and its
    // verdict to be measured.
    await choose();
    // The answer before has been sent.
    await page.waitForTimeout(5000);
    const verdict = async () => {
      await tap(page.getByRole('button', { name: 'Confirm', exact: true }));
      await page.waitForTimeout(800);
    };
    await measure('a verdict starts and plays', verdict, {
      ...ONE_FRAME,
      components: { Verdict: 1, ChapterQuizz: 0 },
    });
    // `answer` begins with a choice, so the next question has to be on the screen before the ten
    // start.
    await press(/^Next/);

    const answerTenTimes = async () => {
      for (let turn = 0; turn < 10; turn++) await answer();
    };
    const covered = { HomeTabs: 0, ChapterCarousel: 0, ContentPager: 0 };
    await measure('ten answers', answerTenTimes, { same: ['drawn'], components: covered });

    // Opens the same lesson again, now with a challenge that starts at this moment by the page's
    // clock. The id is passed as an argument because the function runs in the page and cannot see
    // `LESSON`.
    await page.evaluate((_id) => {
      const challenge = { start: Date.now(), duration: 300_000 };
      meridane.getDispatch()(meridane.actions.goToLesson({ _id }, { challenge }));
    }, LESSON);
    // Lets the opening come to rest, so that the three seconds after it contain little but the
    // ticks.
    await page.waitForTimeout(10_000);
    const ticks = { components: { LessonHeader: 0, ChapterCarousel: 0 } };
    await measure('three ticks of the time bar', () => page.waitForTimeout(3000), ticks);
  },
};
