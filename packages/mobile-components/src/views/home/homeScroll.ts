import { createContext, useContext } from 'react';
import type { Animated } from 'react-native';

/** How far the tab in view is scrolled: the tab drives it, the header above it follows. */
export const HomeScroll = createContext<Animated.Value | undefined>(undefined);

/** Nothing on a desktop, whose header stays where it is. */
export const useHomeScroll = (): Animated.Value | undefined => useContext(HomeScroll);
