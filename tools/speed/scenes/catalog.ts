import { lessonRowsOf, type Scenes } from '../scenes';

/** The first of the generated root categories in the alphabet. */
const CATEGORY = 'Customers 3';
const FIRST_ROWS = { took: 400, same: ['took'] } as const;

/** The Explore tab and the lesson list, on a phone. */
export const scenes: Scenes = {
  lessons: [200, 2000],
  async play({ page, measure, sees }) {
    const explore = { ...FIRST_ROWS, ...lessonRowsOf('explore.list') };
    const list = page.getByTestId('explore.list');
    const open = async () => {
      await page.getByRole('tab', { name: 'Explore' }).click();
      await sees(CATEGORY);
    };
    await measure('Explore opens', open, explore);
    const choose = async () => {
      await list.getByText(CATEGORY).click();
      await sees('All capsules');
    };
    await measure('a category is chosen', choose, explore);
    const sort = async () => {
      await list.getByText('Top rated').click();
      await page.waitForSelector('[aria-label="Filters, 2"]');
    };
    await measure('the sort is changed', sort, explore);

    const openList = async () => {
      await page.evaluate(() =>
        meridane.getDispatch()(meridane.actions.goToLessonList({ social: 'most-viewed' })),
      );
      await page.waitForSelector(lessonRowsOf('lessons.list').row);
    };
    await measure('the lesson list opens', openList, { ...FIRST_ROWS, ...lessonRowsOf('lessons.list') });
    await page.waitForTimeout(2000);
    const scroll = async () => {
      await page.mouse.move(200, 400);
      for (let step = 0; step < 40; step++) await page.mouse.wheel(0, 250);
      await page.waitForTimeout(1000);
    };
    // 147 rows come into reach, and those of two more screens.
    await measure('it scrolls 10,000 points', scroll, {
      ...lessonRowsOf('lessons.list'),
      components: { LessonListItem: 175, LessonRowList: 0, FilterChooserBar: 0 },
    });
  },
};
