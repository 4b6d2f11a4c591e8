import { Image } from 'expo-image';
import { useLoadable } from '../fileAddress/useLoadable';
import type { LoadedPicture, PictureProps } from './types';

export type { LoadedPicture, PictureProps };

const FITS = { cover: 'cover', contain: 'contain', stretch: 'fill', center: 'scale-down' } as const;

/** Draws a picture; what has been loaded once stays in a cache, also without network. */
export function Picture({
  source,
  resizeMode = 'cover',
  accessibilityLabel = '',
  onLoad,
  onError,
  ...props
}: PictureProps) {
  const loadable = useLoadable(source, onError);
  return (
    <Image
      {...props}
      source={loadable}
      contentFit={FITS[resizeMode]}
      cachePolicy="memory-disk"
      onLoad={({ source: { url, width, height } }) => onLoad?.({ address: url, width, height })}
      onError={() => onError?.()}
      accessible={accessibilityLabel !== ''}
      accessibilityLabel={accessibilityLabel}
    />
  );
}
