/*
 * Measures the ladder of avatar levels under a swipe, the opening of the page "Progress" with 200
 * badge rules, and falling confetti. The feed's request is held open from the start, so that it
 * does not join the requests counted for the page. The ladder's dialog has to be gone before the
 * page is opened, and the confetti are called up by an action sent straight to the store.
 */
import { DISMISS_AVATAR_EVOLUTION } from '@meridane/core/state/actionTypes';
import { rule } from '../../../server/src/content/badges';
import type { Scenes } from '../scenes';

const RULES = 200;

/** The page "Progress" with many badges, the ladder of levels and the confetti. */
export const scenes: Scenes = {
  lessons: [20, 2000],
  content: (large) => ({
    ...large,
    badgeRules: Array.from({ length: RULES }, (_, index) =>
      rule(1000 + index, { name: `Badge ${index + 1}`, description: '', ruleType: 'battleDraw' }),
    ),
    // No read mark is sent meanwhile.
    grantedBadges: large.grantedBadges.map((badge) => ({ ...badge, acknowledged: true })),
  }),
  async play({ page, server, measure, sees }) {
    server.disturb('GET /user/timeline-actions', { kind: 'delay', until: new Promise(() => {}) });
    await page.waitForTimeout(16_000);

    await page.getByRole('button', { name: 'My avatar' }).click();
    await sees('Fledgling');
    await page.waitForTimeout(1000);
    // Moves 240 pixels in 30 steps of 8 and keeps the button down. The release follows after the
    // measurement, so what the ladder does on letting go is not counted.
    const swipe = async () => {
      await page.mouse.move(80, 400);
      await page.mouse.down();
      await page.mouse.move(320, 400, { steps: 30 });
    };
    await measure('the ladder is swiped', swipe, { components: { AvatarLevelCard: 0, SnapCarousel: 0 } });
    await page.mouse.up();
    await page.mouse.click(195, 40);
    // The page is opened only once the dialog has left the document.
    await page.getByRole('dialog').waitFor({ state: 'detached' });

    const open = () =>
      page.evaluate(() => meridane.getDispatch()(meridane.actions.goToDrawerPage('Progression')));
    // Of 200 rules no more than 12 badges may be mounted at a time.
    await measure('open Progress', open, {
      until: 'My badges',
      took: 400,
      requests: 3,
      row: '[data-testid="progression.badge"]',
      rows: 12,
      same: ['took'],
    });

    const dismissed = { type: DISMISS_AVATAR_EVOLUTION, avatar: { _id: '', points: 0 }, points: 0 } as const;
    // The function runs in the page and cannot see the imported action type, so the action goes
    // along as an argument, which works because it is plain data.
    await page.evaluate((action) => meridane.getDispatch()(action), dismissed);
    await sees('Congratulations');
    // Gives the overlay time to appear, because the measurement expects zero for the pieces and
    // would otherwise include their first drawing.
    await page.waitForTimeout(500);
    await measure('the confetti fall', () => page.waitForTimeout(3000), {
      components: { Piece: 0, ConfettiOverlay: 0 },
    });
  },
};
