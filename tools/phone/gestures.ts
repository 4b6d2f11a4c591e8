/**
 * Drags on a played phone. The nearest gesture that follows a finger gets it; whether an Android phone would leave it to a
 * scroller is asked apart.
 */
import { tellApp } from './bridge';
import { control, pathTo } from './surface';
import type { View } from './view';
import { orders, tellWorklets } from './worklets';

interface Config {
  readonly enabled?: boolean;
  readonly activeOffsetYEnd?: number;
  readonly manualActivation?: boolean;
}
interface Gesture {
  readonly kind: string;
  config: Config;
  viewTag?: number;
  /** Else it runs in the app's own engine. */
  isWorklet?: boolean;
}
export const gestures = new Map<number, Gesture>();
const change = (tag: number, fields: Partial<Gesture>) => void Object.assign(gestures.get(tag) ?? {}, fields);

const FOR_WORKLETS = 1;

export const GESTURE_MODULES = {
  RNGestureHandlerModule: {
    createGestureHandler: (kind: string, tag: number, config: Config) => gestures.set(tag, { kind, config }),
    updateGestureHandler: (tag: number, config: Config) => change(tag, { config }),
    attachGestureHandler: (tag: number, viewTag: number, receiver: number) =>
      change(tag, { viewTag, isWorklet: receiver === FOR_WORKLETS }),
    dropGestureHandler: (tag: number) => gestures.delete(tag),
  },
};

const [UNDETERMINED, BEGAN, CANCELLED, ACTIVE, END] = [0, 2, 3, 4, 5];

function tell(view: View, handlerTag: number, event: object): void {
  const name = 'oldState' in event ? 'onGestureHandlerStateChange' : 'onGestureHandlerEvent';
  if (gestures.get(handlerTag)?.isWorklet) tellWorklets(view, name, { ...event, handlerTag });
  else tellApp(name, { ...event, handlerTag });
}

export function pan(view: View, handlerTag: number, right: number, down: number): void {
  const move = (share: number, state: number, oldState?: number) => {
    const [translationX, translationY] = [share * right, share * down];
    const [x, y] = [100 + translationX, 100 + translationY];
    const place = {
      x,
      y,
      absoluteX: x,
      absoluteY: y,
      translationX,
      translationY,
      velocityX: 0,
      velocityY: 0,
    };
    const change = oldState !== undefined && { oldState };
    tell(view, handlerTag, { ...place, numberOfPointers: 1, state, ...change });
  };
  move(0, BEGAN, UNDETERMINED);
  move(0, ACTIVE, BEGAN);
  move(0.5, ACTIVE);
  move(1, ACTIVE);
  move(1, END, ACTIVE);
}

function nearestGesture(path: readonly View[], wanted: 'Pan' | 'Pinch') {
  for (const view of path.toReversed()) {
    for (const [tag, { kind, config, viewTag }] of gestures) {
      const isWanted = kind === `${wanted}GestureHandler` && config.enabled !== false;
      if (isWanted && viewTag === view.tag) return { view, tag, config };
    }
  }
  return undefined;
}

/** What follows a finger that is put on a control; nothing when all stays where it is. */
export const followerOf = async (name: string | RegExp) => nearestGesture(pathTo(await control(name)), 'Pan');

/** So long a page takes to open. Before it slides in, it lies beside the screen, where no finger reaches it. */
const FRAMES_TO_OPEN = 15;

export async function drag(name: string | RegExp, right: number, down = 0): Promise<void> {
  const follower = await followerOf(name);
  if (!follower) throw new Error(`"${name}" follows no finger`);
  for (let frame = 0; frame < FRAMES_TO_OPEN; frame++) await new Promise(requestAnimationFrame);
  pan(follower.view, follower.tag, right, down);
}

const [TOUCH_DOWN, TOUCH_MOVE] = [1, 2];
/** After so long a move up or down, Android's scrollers take a finger. */
const SCROLL_SLOP = 8;
/** Two fingers are a pinch once the distance between them has changed by so much. */
const PINCH_SLOP = 3 * SCROLL_SLOP;

/**
 * Whether a gesture gets a finger that moves down on a view of an Android phone, or two that move apart, and not the
 * scroller that the view lies in. Of each move the gesture is told first; who takes the fingers first has them.
 */
export function winsFingers(touched: View, fingers: 1 | 2, moves: readonly number[]): boolean {
  const path = pathTo(touched);
  const gesture = nearestGesture(path, fingers === 1 ? 'Pan' : 'Pinch');
  if (!gesture) return false;
  const { view, tag, config } = gesture;
  const { activeOffsetYEnd = SCROLL_SLOP, manualActivation } = config;

  /** Gives whether the gesture has taken the fingers by itself. */
  const touch = (eventType: number, numberOfTouches: number, way: number) => {
    const allTouches = [way, -way].slice(0, numberOfTouches).map((down, id) => {
      const [x, y] = [100, 100 + down];
      return { id, x, y, absoluteX: x, absoluteY: y };
    });
    tell(view, tag, { state: BEGAN, eventType, numberOfTouches, allTouches, changedTouches: allTouches });
    return orders.get(tag) === ACTIVE;
  };
  const isLongEnough = (way: number) =>
    !manualActivation && (fingers === 1 ? way > activeOffsetYEnd : 2 * way > PINCH_SLOP);

  orders.delete(tag);
  const place = { x: 100, y: 100, absoluteX: 100, absoluteY: 100, numberOfPointers: fingers };
  tell(view, tag, { ...place, state: BEGAN, oldState: UNDETERMINED });
  let wins = touch(TOUCH_DOWN, 1, 0) || (fingers === 2 && touch(TOUCH_DOWN, 2, 0));
  const canScroll = path.some(({ kind }) => kind === 'RCTScrollView');
  for (const way of moves) {
    wins ||= touch(TOUCH_MOVE, fingers, way) || isLongEnough(way);
    if (wins || (canScroll && way > SCROLL_SLOP)) break;
  }
  tell(view, tag, { ...place, state: CANCELLED, oldState: BEGAN });
  return wins;
}
