import type { Locator, Page } from 'playwright-core';
import { untilBannerIsGone } from './downloadsOn';

interface Drag {
  readonly by: 'finger' | 'mouse';
  readonly x?: number;
  readonly y?: number;
  /** Milliseconds that it rests before it moves. */
  readonly hold?: number;
  /** In so many moves it gets to its goal: the fewer, the faster. */
  readonly moves?: number;
  /** It ends in small moves, as a hand that aims: a browser's gestures skip a move that leaves or enters their view. */
  readonly aims?: boolean;
  /** It stays down at its goal until this has ended. */
  readonly meanwhile?: () => Promise<unknown>;
}

/** Drags from the middle of something by so much. */
export async function drag(
  target: Locator,
  { by, x = 0, y = 0, hold, moves = 12, aims, meanwhile }: Drag,
): Promise<void> {
  await untilBannerIsGone(target.page());
  // Waits until it stands still and nothing covers it.
  await target.hover();
  const box = await target.boundingBox();
  if (!box) throw new Error('There is nothing to drag');
  const at = (share: number) => ({
    x: box.x + box.width / 2 + x * share,
    y: box.y + box.height / 2 + y * share,
  });
  const way = Array.from({ length: moves }, (_, move) => at((move + 1) / moves));
  if (aims) way.push(at(0.98), at(0.99), at(1));
  const { mouse } = target.page();
  if (by === 'mouse') {
    await mouse.down();
    if (hold) await target.page().waitForTimeout(hold);
    for (const point of way) await mouse.move(point.x, point.y);
    await meanwhile?.();
    return mouse.up();
  }
  const screen = await target.page().context().newCDPSession(target.page());
  // Not awaited: on a busy machine the wait would be a hold.
  const down = screen.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [at(0)] });
  if (hold) await down.then(() => target.page().waitForTimeout(hold));
  for (const point of way)
    await screen.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [point] });
  await meanwhile?.();
  await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await screen.detach();
}

/**
 * Runs in the page. A test presses faster than anybody could: the app is told that each press comes seconds after the one
 * before, but for the second half of a double one.
 */
export function pressAtEase(): void {
  let delay = 0;
  const count = ({ detail }: MouseEvent) => {
    if (detail === 1) delay += 5000;
  };
  addEventListener('click', count, true);
  Object.defineProperty(PointerEvent.prototype, 'timeStamp', {
    get() {
      return Reflect.get(Event.prototype, 'timeStamp', this) + delay;
    },
  });
}

/** The second half of a double press, at once and wherever the mouse stands by now. */
export async function touchAgain({ mouse }: Page): Promise<void> {
  await mouse.down({ clickCount: 2 });
  await mouse.up({ clickCount: 2 });
}

/**
 * A double press, its halves so many milliseconds apart. They are the page's own, which stand still meanwhile: on a busy
 * machine the second half would come late. It meets whatever lies there by then, which may be waited for.
 */
export async function pressTwice(
  target: Locator,
  apart = 150,
  meanwhile?: () => Promise<unknown>,
): Promise<void> {
  const page = target.page();
  const { clock, mouse } = page;
  await untilBannerIsGone(page);
  // Waits until it stands still and nothing covers it.
  await target.hover();
  // Set back, the clock would throw what still moves off the screen.
  const time = await page.evaluate(() => Date.now());
  await clock.install({ time });
  await clock.pauseAt(time + 10_000);
  const { x, y, width, height } = (await target.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
  await mouse.click(x + width / 2, y + height / 2);
  await clock.runFor(apart);
  await meanwhile?.();
  await touchAgain(page);
  await clock.resume();
}
