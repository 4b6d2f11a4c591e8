import { complaints } from '@meridane/server/content/additions/forum';
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { startLesson } from './lessons';
import { button } from './login';
import { openApp } from './openApp';
import { downloadsDone } from './quizzes';

/** The places in which an element is drawn until it rests, and whether one could see through it on the way. */
const watch = (page: Page, selector: string) =>
  page.evaluate(
    (selector) =>
      new Promise<{ readonly places: number; readonly hasFaded: boolean }>((resolve) => {
        const places = new Set<string>();
        let hasFaded = false;
        let last = '';
        let rest = 0;
        const look = () => {
          const element = document.querySelector(selector);
          if (element) {
            const { x, y } = element.getBoundingClientRect();
            let opacity = 1;
            for (let each: Element | null = element; each; each = each.parentElement)
              opacity *= Number(getComputedStyle(each).opacity);
            const place = `${Math.round(x)} ${Math.round(y)}`;
            if (opacity > 0.01) places.add(place);
            if (opacity > 0.01 && opacity < 0.99) hasFaded = true;
            const now = `${place} ${opacity}`;
            rest = now === last && opacity === 1 ? rest + 1 : 0;
            last = now;
          }
          if (rest < 20) requestAnimationFrame(look);
          else resolve({ places: places.size, hasFaded });
        };
        look();
      }),
    selector,
  );

test('pages, menu and windows fade in their place for who wants little motion, and else slide', async () => {
  const { page } = await openApp({ as: 'learner' });
  await startLesson(page, complaints._id);
  // Its banner moves what stands at the foot.
  await downloadsDone(page);
  const menuItem = '[data-testid="menu.item.Settings"]';
  const openings = [
    {
      seen: '[aria-label="New tip"]',
      open: () => page.evaluate(() => meridane.getDispatch()(meridane.actions.goToViewTipsPage())),
      close: async () => {
        await page.goBack();
        await button(page, 'New tip').waitFor({ state: 'detached' });
      },
    },
    {
      seen: menuItem,
      open: () => button(page, /^Menu/).click(),
      close: async () => {
        await page.goBack();
        await expect.poll(async () => (await page.locator(menuItem).boundingBox())?.x).toBeLessThan(-200);
      },
    },
    {
      seen: 'textarea',
      open: () =>
        page.evaluate(
          (id) => meridane.getDispatch()(meridane.discussions.openDiscussion(id, { _id: 'any' })),
          complaints._id,
        ),
      close: async () => {
        await button(page, 'Close').click();
        await page.locator('textarea').waitFor({ state: 'detached' });
      },
    },
  ];
  for (const { seen, open, close } of openings) {
    const arrive = async (reducedMotion: 'reduce' | 'no-preference') => {
      await page.emulateMedia({ reducedMotion });
      const arrival = watch(page, seen);
      await open();
      const seenArrival = await arrival;
      await close();
      return seenArrival;
    };
    expect(await arrive('reduce'), seen).toEqual({ places: 1, hasFaded: true });
    expect((await arrive('no-preference')).places, seen).toBeGreaterThan(3);
  }
});
