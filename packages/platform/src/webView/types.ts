import type { StyleProp, ViewStyle } from 'react-native';

export interface PrivateWebPageProps {
  readonly address: string;
  /** Told of each address that the page leads to, before it loads; false keeps it from loading. May repeat one. */
  readonly onNavigate: (address: string) => boolean;
  /** The first page is there. */
  readonly onLoaded?: () => void;
  readonly onError?: (error: Error) => void;
  readonly style?: StyleProp<ViewStyle>;
}
