/*
 * Puts the sample's different kinds of question into one quiz of 30 and measures an answer to each
 * kind. `played` fixes their order and `play` follows it step by step: a choice, gaps, cards,
 * rows, a picture and a scale. A change to one of the two has to be made in the other as well.
 * Between questions `goOn` moves ahead and waits a second, so that the next measurement starts
 * from a screen at rest.
 */
import { firstSaturday } from '../../../server/src/content/lessons/firstSaturday';
import { openingUp } from '../../../server/src/content/lessons/openingUp';
import type { Lesson } from '../../../server/src/content/types';
import { drag } from '../../../tests/finger';
import { ONE_FRAME, type Scenes } from '../scenes';

/**
 * Reads the first chapter only, and gives an empty list if that has no quiz of the given name.
 */
const ofSample = ({ chapters: [first] }: Lesson, name: 'quizz' | 'entryQuizz' = 'quizz') =>
  first[name]?.questions ?? [];

const [simple] = ofSample(firstSaturday, 'entryQuizz');
/**
 * The leading comma skips the first question: `timed` is the second and `gaps` the third.
 */
const [, timed, gaps] = ofSample(firstSaturday);
/**
 * The explanation is set here because the "Explanation" button is pressed later. The spread copies
 * the question, so the sample itself keeps its own values.
 */
const played = [{ ...timed, maxDelay: 60_000, explanation: 'At once.' }, gaps, ...ofSample(openingUp)];
/**
 * Fills up to 30, however many questions are played: 8 played ones would need 22 more. The added
 * ones are not answered here and only give the quiz its length.
 */
const more = Array.from({ length: 30 - played.length }, (_, n) => ({
  ...simple,
  title: timed.title,
  _id: `${'8'.repeat(22)}${10 + n}`,
}));
const lesson: Lesson = {
  ...openingUp,
  chapters: [{ ...openingUp.chapters[0], quizz: { type: 'question-list', questions: [...played, ...more] } }],
};

const NOTHING = { drawn: 0 };
const ONE_QUESTION = { ...ONE_FRAME, components: { QuestionView: 1 } };

/** Each way of answering, in a quiz of 30 questions. */
export const scenes: Scenes = {
  lessons: [20, 2000],
  content: (large) => ({ ...large, lessons: [lesson, ...large.lessons] }),
  async play({ page, measure, sees, tap }) {
    const press = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();
    const choose = (name: string) => tap(page.getByRole('radio', { name }));
    // Gives back a function, so that it can be handed to `measure` or `then`. To wait on the spot
    // it has to be called twice, as in `wait(1000)()`.
    const wait = (time: number) => () => page.waitForTimeout(time);
    const goOn = async () => {
      await press('Next');
      await wait(1000)();
    };
    await page.evaluate((_id) => {
      meridane.startLesson(_id);
      meridane.getDispatch()(meridane.actions.goToLesson({ _id }));
    }, lesson._id);
    await sees('Work from the back door');
    await measure('the quiz opens', () => press('Continue'), { until: 'At the till' });
    await wait(4000)();

    await measure('the timer bar runs', wait(2000), NOTHING);
    await measure('a choice', () => choose('Within ten seconds'), ONE_QUESTION);
    const record = () =>
      press('Confirm')
        .then(() => sees('Correct answer'))
        .then(wait(1000));
    await measure('an answer is recorded, the card drops in', record, {
      same: ['drawn'],
      components: { QuestionView: 1 },
    });
    // The 800 ms belong to the measured action, so that the whole turn of the card is counted and
    // not just the press.
    const turn = () => press('Explanation').then(wait(800));
    await measure('the card turns', turn, { components: { FeedbackCard: 1 } });
    await page.getByRole('button').filter({ hasText: 'Back' }).click();
    await wait(800)();
    const peek = () => drag(page.getByRole('alert'), { by: 'mouse', hold: 800 }).then(wait(600));
    await measure('the card fades and comes back', peek, { components: { FeedbackCard: 0 } });
    await goOn();

    // Fills the first gap unmeasured. The second word is the measured one, and "Confirm" follows
    // when both are in.
    await choose('ring the bell');
    await measure('a word for a gap', () => choose('second'), ONE_QUESTION);
    await press('Confirm');
    await goOn();

    await press(/^How to use/);
    const card = page.getByTestId('deck.top');
    await measure(
      'a card is dragged and comes back',
      () => drag(card, { by: 'mouse', x: 90, y: 40 }).then(wait(600)),
      { components: { DeckCard: 0 } },
    );
    await measure(
      'a card is sent, with its flash',
      () => drag(card, { by: 'mouse', y: -150 }).then(wait(1200)),
      { components: { CardDeckSwiper: 2, QuestionView: 0 } },
    );
    // One card has gone by the drag above, and these nine presses send the others.
    for (let left = 9; left > 0; left--) await press('Garden');
    await goOn();

    const slider = page.getByRole('slider').first();
    // Holds the row for 400 ms before carrying it 300 pixels down, and leaves 800 ms for the rows
    // to settle within the measurement.
    const carry = () => drag(slider, { by: 'mouse', hold: 400, y: 300 }).then(wait(800));
    await measure('a row is carried past four others', carry, {
      components: { SortableList: 2, QuestionView: 1 },
    });
    await press('Confirm');
    await goOn();

    const mark = () => tap(page.getByTestId('image-map'));
    await measure('a tap on the picture', mark, { ...ONE_FRAME, components: { QuestionView: 0 } });
    // Together with the measured tap this makes six on the picture before the quiz moves on.
    for (let left = 5; left > 0; left--) await mark();
    await goOn();

    // `slider` is a locator and is looked up anew at each use: in the question with the rows it
    // meant the first row's handle, here it means the marker of the scale.
    await measure('the marker passes two steps', () => drag(slider, { by: 'mouse', x: 280 }), {
      components: { QuestionView: 2 },
    });
    await measure('the face plays', wait(1000), { components: { Features: 0, ScaleInput: 0 } });
  },
};
