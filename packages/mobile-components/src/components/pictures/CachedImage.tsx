import type { ShippedImage } from '@meridane/core/config/records';
import { dropBrokenCopy } from '@meridane/core/offline/copyFirst';
import { findCopy, wantCopy } from '@meridane/core/offline/localPaths';
import { type LoadedPicture, Picture, type PictureProps } from '@meridane/platform/picture';
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { hasNativeDriver } from '../animation/driver';
import { useAnimationValue } from '../animation/instanceValues';
import { colors } from '../design/colors';
import { NoNetworkIcon } from '../icons/icons';
import { useAppDispatch, useAppSelector } from '../state/hooks';
import { loadedPictures } from './loadedPictures';
import { afterFailure, NOT_STARTED, pictureSource } from './pictureSource';

interface CachedImageProps {
  readonly url?: string | null;
  /** A small version, drawn blurred until the picture itself is there. */
  readonly thumbnailUrl?: string | null;
  /** Drawn where there is no address at all. */
  readonly placeHolderImage?: ShippedImage;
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
export function CachedImage({ placeHolderImage, style, ...props }: CachedImageProps) {
  // Where only the small version exists, it is the picture.
  const url = props.url || props.thumbnailUrl;
  return (
    <View style={[styles.box, style]}>
      {placeHolderImage !== undefined && !url && (
        <Picture
          source={placeHolderImage}
          resizeMode={props.resizeMode}
          accessibilityLabel={props.accessibilityLabel}
          style={StyleSheet.absoluteFill}
        />
      )}
      {/* Another address starts afresh, whatever became of the one before. */}
      <LoadingPicture key={url} {...props} url={url} />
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
}: Omit<CachedImageProps, 'placeHolderImage' | 'style'>) {
  const dispatch = useAppDispatch();
  const copy = useAppSelector((state) => findCopy(state, url));
  useEffect(() => {
    if (url && copy === undefined) wantCopy(url);
  }, [url, copy]);
  const [progress, setProgress] = useState(NOT_STARTED);
  const [isNew] = useState(() => !!url && !loadedPictures.has(url));
  const [hasFaded, setHasFaded] = useState(false);
  const opacity = useAnimationValue(0);

  const source = pictureSource(url, copy, progress);
  const hasPreview = !!thumbnailUrl && thumbnailUrl !== url && isNew;
  const fades = hasPreview && source.kind === 'remote';

  const loaded = (picture: LoadedPicture) => {
    if (url) loadedPictures.add(url);
    if (source.kind === 'remote') setProgress({ ...progress, remote: 'shown' });
    if (fades) {
      const fade = { toValue: 1, duration: FADE, useNativeDriver: hasNativeDriver };
      Animated.timing(opacity, fade).start(() => setHasFaded(true));
    }
    onLoad?.(picture);
  };

  const failed = () => {
    setProgress(afterFailure(source, progress));
    if (!url) return;
    if (source.kind === 'remote') {
      loadedPictures.delete(url);
      onError?.();
    }
    if (source.kind === 'copy') dispatch(dropBrokenCopy(url, source.address)).subscribe();
  };

  if (substitute && (!url || source.kind === 'failed')) return substitute;
  if (source.kind === 'failed') {
    return (
      <View style={styles.failed}>
        <View style={styles.noNetwork}>
          <NoNetworkIcon fill={colors.calmDark} style={styles.all} />
        </View>
      </View>
    );
  }
  const picture = source.kind !== 'none' && (
    <Picture
      key={source.address}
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
