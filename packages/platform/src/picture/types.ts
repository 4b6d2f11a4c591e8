import type { ImageStyle, StyleProp } from 'react-native';

export interface LoadedPicture {
  /** Under which another view can load it too. */
  readonly address: string;
  /** In the picture's own pixels. */
  readonly width: number;
  readonly height: number;
}

export interface PictureProps {
  /** An address on the network or on the device, or a picture shipped with the app. */
  readonly source: string | number | { readonly uri: string };
  readonly style?: StyleProp<ImageStyle>;
  readonly resizeMode?: 'cover' | 'contain' | 'stretch' | 'center';
  /** Where a picture stands that doesn't fill its box; in the middle unless given. */
  readonly contentPosition?: 'bottom';
  readonly blurRadius?: number;
  /** False keeps every pixel, for a picture that is going to be enlarged. */
  readonly allowDownscaling?: boolean;
  readonly onLoad?: (picture: LoadedPicture) => void;
  readonly onError?: () => void;
  /** What it shows; without it screen readers pass over the picture. */
  readonly accessibilityLabel?: string;
}
