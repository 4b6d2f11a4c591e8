import { Image } from 'expo-image';
import { useEffect, useEffectEvent, useMemo, useState } from 'react';
import { loadableAddress } from '../fileAddress';
import type { LoadedPicture, PictureProps } from './types';

export type { LoadedPicture, PictureProps };

const FITS = { cover: 'cover', contain: 'contain', stretch: 'fill', center: 'scale-down' } as const;

/** Draws a picture; what has been loaded once stays at hand, also without network. */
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

/** The source as the view takes it; nothing while the address of a local file is being found. */
function useLoadable(source: PictureProps['source'], onError?: () => void) {
  const answer = useMemo(() => (typeof source === 'string' ? loadableAddress(source) : source), [source]);
  const [found, setFound] = useState<{ readonly answer: unknown; readonly address: string }>();

  const fail = useEffectEvent(() => onError?.());

  useEffect(() => {
    if (!(answer instanceof Promise)) return;
    let isAsked = true;
    answer.then(
      (address) => isAsked && setFound({ answer, address }),
      () => isAsked && fail(),
    );
    return () => {
      isAsked = false;
    };
  }, [answer]);

  if (!(answer instanceof Promise)) return answer;
  return found?.answer === answer ? found.address : undefined;
}
