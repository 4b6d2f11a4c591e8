import type { StyleProp, ViewStyle } from 'react-native';

export interface WebPageProps {
  readonly address: string;
  /** The first page is there. */
  readonly onLoaded?: () => void;
  readonly style?: StyleProp<ViewStyle>;
}
