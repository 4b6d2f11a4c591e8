import { isLargeScreen } from '@meridane/core/context/layout';
import type { ViewStyle } from 'react-native';
import { useAppSelector } from '../state/hooks';

/** The middle of a large screen, for a page that is one list. */
export const NARROW_COLUMN = {
  width: '40%',
  minWidth: 600,
  alignSelf: 'center',
} as const satisfies ViewStyle;
const WHOLE_WIDTH = { width: '100%' } as const satisfies ViewStyle;

export const useColumn = (): ViewStyle => (useAppSelector(isLargeScreen) ? NARROW_COLUMN : WHOLE_WIDTH);
