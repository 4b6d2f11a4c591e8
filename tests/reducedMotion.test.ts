/*
 * Checks that the menu, a page and a window each appear in one single place instead of sliding in.
 * A watcher in the browser samples the element on each animation frame and collects the positions
 * in which it can be seen. It ends once the element rests, and the test expects exactly one
 * position. The watcher starts before the element is opened, so that its first frames count.
 */
import { complaints } from '@meridane/server/content/additions/forum';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { startLesson } from './lessons';
import { button } from './login';
import { openApp } from './openApp';
import { downloadsDone } from './quizzes';

/** The places in which an element is drawn until it rests. */
const placesOf = (page: Page, selector: string) =>
  page.evaluate(
    (selector) =>
      new Promise<readonly string[]>((resolve) => {
        const places = new Set<string>();
        let last = '';
        let rest = 0;
        const look = () => {
          const element = document.querySelector(selector);
          if (element) {
            const { x, y } = element.getBoundingClientRect();
            let opacity = 1;
            // An element's computed opacity leaves out its ancestors, so they are multiplied in:
            // 0.5 within 0.5 gives 0.25. A parent fading in thus counts as not yet at rest.
            for (let each: Element | null = element; each; each = each.parentElement)
              opacity *= Number(getComputedStyle(each).opacity);
            const place = `${Math.round(x)} ${Math.round(y)}`;
            // A place in which nothing can be seen yet is no visible movement.
            if (opacity > 0.01) places.add(place);
            const now = `${place} ${opacity}`;
            // Any change of place or opacity starts the count again, and so does an element that
            // stands still but is not fully opaque.
            rest = now === last && opacity === 1 ? rest + 1 : 0;
            last = now;
          }
          // While the element is missing the count stays at 0, so the watcher keeps looking until
          // it appears.
          if (rest < 20) requestAnimationFrame(look);
          else resolve([...places]);
        };
        look();
      }),
    selector,
  );

test('pages, menu and windows come into view in their place for who wants little motion', async () => {
  const { page } = await openApp({ as: 'learner' });
  await startLesson(page, complaints._id);
  // Its banner moves what stands at the foot.
  await downloadsDone(page);
  const openPage = () => page.evaluate(() => meridane.getDispatch()(meridane.actions.goToViewTipsPage()));
  const openWindow = () =>
    page.evaluate(
      (id) => meridane.getDispatch()(meridane.discussions.openDiscussion(id, { _id: 'any' })),
      complaints._id,
    );
  const openMenu = () => button(page, /^Menu/).click();
  for (const [seen, open] of [
    ['[data-testid="menu.item.Settings"]', openMenu],
    ['[aria-label="New tip"]', openPage],
    ['textarea', openWindow],
  ] as const) {
    // Not awaited here: awaiting it before open() would wait for an element that nothing opens.
    const places = placesOf(page, seen);
    await open();
    expect(await places, seen).toHaveLength(1);
    if (open === openMenu) await page.goBack();
  }
});
