/*
 * Measures how fast the catalogue and the lesson list show their first rows, and what scrolling
 * costs. The scenes run in order on one page: the category is chosen in the tab that the first one
 * opened, and the sort is changed within that category. The pauses between them keep the rest of
 * one scene's work out of the next.
 */
import { lessonRowsOf, type Scenes } from '../scenes';

/** The first of the generated root categories in the alphabet. */
const CATEGORY = 'Customers 3';
/**
 * Two limits at once: 400 ms in any run, and with 2,000 lessons half as much again as with 200. If
 * those took 200 ms, 300 is the most.
 */
const FIRST_ROWS = { took: 400, same: ['took'] } as const;

/** The Explore tab and the lesson list, on a phone. */
export const scenes: Scenes = {
  lessons: [200, 2000],
  async play({ page, measure, tap }) {
    const explore = { ...FIRST_ROWS, ...lessonRowsOf('explore.list') };
    const list = page.getByTestId('explore.list');
    const rest = () => page.waitForTimeout(2000);
    const open = () => tap(page.getByRole('tab', { name: 'Explore' }));
    await measure('Explore opens', open, { ...explore, until: CATEGORY });
    await rest();
    const choose = () => tap(list.getByText(CATEGORY));
    await measure('a category is chosen', choose, { ...explore, until: 'All capsules' });
    await rest();
    const sort = () => tap(list.getByText('Top rated'));
    await measure('the sort is changed', sort, {
      ...explore,
      until: { selector: '[aria-label="Filters, 2"]' },
    });
    await rest();

    const openList = () =>
      page.evaluate(() => meridane.getDispatch()(meridane.actions.goToLessonList({ social: 'most-viewed' })));
    const rows = lessonRowsOf('lessons.list');
    await measure('the lesson list opens', openList, {
      ...FIRST_ROWS,
      ...rows,
      until: { selector: rows.row },
    });
    await rest();
    const scroll = async () => {
      await page.mouse.move(200, 400);
      // The wheel turns what lies under the pointer, which is why the mouse moves there first. 40
      // turns of 250 make the 10,000 points.
      for (let step = 0; step < 40; step++) await page.mouse.wheel(0, 250);
      await page.waitForTimeout(1000);
    };
    // 147 rows come into reach, and those of two more screens.
    await measure('it scrolls 10,000 points', scroll, {
      ...rows,
      components: { LessonListItem: 175, LessonRowList: 0, FilterChooserBar: 0 },
    });
  },
};
