/** Drags on a played phone. Which gesture wins is not played: the nearest one that follows a finger gets it. */
import { tellApp } from './bridge';
import { control, pathTo } from './surface';
import type { View } from './view';
import { tellWorklets } from './worklets';

interface Gesture {
  readonly kind: string;
  isEnabled?: boolean;
  viewTag?: number;
  /** Else it runs in the app's own engine. */
  isWorklet?: boolean;
}
export const gestures = new Map<number, Gesture>();
const change = (tag: number, fields: Partial<Gesture>) => void Object.assign(gestures.get(tag) ?? {}, fields);

const FOR_WORKLETS = 1;

export const GESTURE_MODULES = {
  RNGestureHandlerModule: {
    createGestureHandler: (kind: string, tag: number, { enabled = true }) =>
      gestures.set(tag, { kind, isEnabled: enabled }),
    updateGestureHandler: (tag: number, { enabled = true }) => change(tag, { isEnabled: enabled }),
    attachGestureHandler: (tag: number, viewTag: number, receiver: number) =>
      change(tag, { viewTag, isWorklet: receiver === FOR_WORKLETS }),
    dropGestureHandler: (tag: number) => gestures.delete(tag),
  },
};

const [UNDETERMINED, BEGAN, ACTIVE, END] = [0, 2, 4, 5];

export function pan(view: View, handlerTag: number, right: number, down: number): void {
  const tell = (share: number, state: number, oldState?: number) => {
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
    const event = {
      ...place,
      handlerTag,
      numberOfPointers: 1,
      state,
      ...(oldState !== undefined && { oldState }),
    };
    const name = oldState === undefined ? 'onGestureHandlerEvent' : 'onGestureHandlerStateChange';
    if (gestures.get(handlerTag)?.isWorklet) tellWorklets(view, name, event);
    else tellApp(name, event);
  };
  tell(0, BEGAN, UNDETERMINED);
  tell(0, ACTIVE, BEGAN);
  tell(0.5, ACTIVE);
  tell(1, ACTIVE);
  tell(1, END, ACTIVE);
}

/** What follows a finger that is put on a control; nothing when all stays where it is. */
export async function followerOf(name: string | RegExp) {
  for (const view of pathTo(await control(name)).toReversed()) {
    for (const [tag, { kind, viewTag, isEnabled }] of gestures) {
      if (kind === 'PanGestureHandler' && isEnabled && viewTag === view.tag) return { view, tag };
    }
  }
  return undefined;
}

/** So long a page takes to open. Before it slides in, it lies beside the screen, where no finger reaches it. */
const FRAMES_TO_OPEN = 15;

export async function drag(name: string | RegExp, right: number, down = 0): Promise<void> {
  const follower = await followerOf(name);
  if (!follower) throw new Error(`"${name}" follows no finger`);
  for (let frame = 0; frame < FRAMES_TO_OPEN; frame++) await new Promise(requestAnimationFrame);
  pan(follower.view, follower.tag, right, down);
}
