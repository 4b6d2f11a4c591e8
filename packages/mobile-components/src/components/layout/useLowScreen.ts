import { lowScreen } from '@meridane/core/context/layout';
import { useWindowDimensions } from 'react-native';

/** Whether a page has to do with little height, as on a phone that lies on its side. */
export const useLowScreen = (): boolean => lowScreen(useWindowDimensions());
