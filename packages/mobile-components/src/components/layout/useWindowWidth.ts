import { getWindowDimensions } from '@meridane/core/context/layout';
import { useAppSelector } from '../state/hooks';

/** The width that the state knows: it changes together with the class of the screen. */
export const useWindowWidth = (): number => useAppSelector((state) => getWindowDimensions(state)?.width ?? 0);
