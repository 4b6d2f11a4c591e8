import type { ShippedImage } from '@meridane/core/config/records';
import { onConnection } from '@meridane/platform/connection';
import { type LoadedPicture, Picture, type PictureProps } from '@meridane/platform/picture';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { hasNativeDriver } from '../animation/driver';
import { useAnimationValue } from '../animation/instanceValues';
import { colors } from '../design/colors';
import { NoNetworkIcon } from '../icons/icons';
import { useCopyFirst } from '../state/useCopyFirst';
import { loadedPictures } from './loadedPictures';

export interface CachedImageProps {
  readonly url?: string | null;
  /** A small version, drawn blurred until the picture itself is there. */
  readonly thumbnailUrl?: string | null;
  /** Drawn where there is no address at all. */
  readonly placeHolderImage?: ShippedImage;
  /** A picture that can't be loaded gives way to it too, not to the sign of a missing network. */
  readonly fallsBack?: boolean;
  /** Stands in the place of a picture that is not to be had; without it a sign says that one could not be loaded. */
  readonly substitute?: ReactNode;
  readonly style?: StyleProp<ViewStyle>;
  readonly resizeMode?: PictureProps['resizeMode'];
  readonly allowDownscaling?: boolean;
  readonly onLoad?: PictureProps['onLoad'];
  /** Neither a copy nor the address could be loaded. */
  readonly onError?: () => void;
  /** What the picture shows; without it screen readers pass over it. */
  readonly accessibilityLabel?: string;
}

/** A picture from the network, or from its downloaded copy when there is one. */
export function CachedImage({ placeHolderImage, fallsBack, style, ...props }: CachedImageProps) {
  // Where only the small version exists, it is the picture.
  const url = props.url || props.thumbnailUrl;
  const placeHolder = placeHolderImage !== undefined && (!url || fallsBack) && (
    <Picture
      source={placeHolderImage}
      resizeMode={props.resizeMode}
      accessibilityLabel={props.accessibilityLabel}
      style={StyleSheet.absoluteFill}
    />
  );
  return (
    <View style={[styles.box, style]}>
      {/* Another address starts afresh, whatever became of the one before. */}
      <LoadingPicture key={url} {...props} url={url} substitute={placeHolder || props.substitute} />
    </View>
  );
}

const FADE = 325;

function LoadingPicture({
  url,
  thumbnailUrl,
  substitute,
  resizeMode,
  allowDownscaling,
  onLoad,
  onError,
  accessibilityLabel,
}: Omit<CachedImageProps, 'placeHolderImage' | 'fallsBack' | 'style'>) {
  const { source, ...reports } = useCopyFirst(url);
  const hasFailed = source.kind === 'failed';
  const retry = useSteadyHandler(reports.retry);
  useEffect(() => (hasFailed ? onConnection(retry) : undefined), [hasFailed, retry]);
  const [isNew] = useState(() => !!url && !loadedPictures.has(url));
  const [hasFaded, setHasFaded] = useState(false);
  const opacity = useAnimationValue(0);

  const hasPreview = !!thumbnailUrl && thumbnailUrl !== url && isNew;
  const fades = hasPreview && source.kind === 'remote';

  const loaded = (picture: LoadedPicture) => {
    if (url) loadedPictures.add(url);
    reports.loaded();
    if (fades) {
      const fade = { toValue: 1, duration: FADE, useNativeDriver: hasNativeDriver };
      Animated.timing(opacity, fade).start(() => setHasFaded(true));
    }
    onLoad?.(picture);
  };

  const failed = () => {
    reports.failed();
    if (!url || source.kind !== 'remote') return;
    loadedPictures.delete(url);
    onError?.();
  };

  if (substitute && (!url || hasFailed)) return substitute;
  if (hasFailed) {
    return (
      <View style={styles.failed}>
        <View style={styles.noNetwork}>
          <NoNetworkIcon fill={colors.calmDark} style={styles.all} />
        </View>
      </View>
    );
  }
  const picture = 'address' in source && (
    <Picture
      key={source.key}
      source={source.address}
      resizeMode={resizeMode}
      allowDownscaling={allowDownscaling}
      onLoad={loaded}
      onError={failed}
      accessibilityLabel={accessibilityLabel}
      style={StyleSheet.absoluteFill}
    />
  );
  // Lists are full of pictures that never fade in.
  if (!hasPreview) return picture;
  return (
    <>
      {fades && !hasFaded && (
        <Picture
          source={thumbnailUrl}
          resizeMode={resizeMode}
          blurRadius={5}
          style={StyleSheet.absoluteFill}
        />
      )}
      {picture && (
        <Animated.View style={[StyleSheet.absoluteFill, fades && { opacity }]}>{picture}</Animated.View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  failed: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  all: { width: '100%', height: '100%' },
  noNetwork: { width: '50%', height: '50%', maxWidth: 40, maxHeight: 40 },
});
