import { createContext, type RefObject } from 'react';
import type { GestureType } from 'react-native-gesture-handler';

export type GestureRef = RefObject<GestureType | undefined>;

/**
 * The swipe of the carousel around a control, for `blocksExternalGesture`. A small control can't count on being
 * quicker: in a browser, it is not told of the move by which a finger leaves it.
 */
export const OuterSwipeContext = createContext<GestureRef>({ current: undefined });
