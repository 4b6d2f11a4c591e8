import { linkPressed } from '@meridane/core/context/actions';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { RatioBox } from '../cards/RatioBox';
import { EMPTY_COLOR } from '../design/colors';
import { CachedImage } from '../pictures/CachedImage';
import { useAppDispatch } from '../state/hooks';

interface MDImageProps {
  readonly url: string;
  /** Where a press leads. */
  readonly href?: string;
  readonly accessibilityLabel?: string;
}

/** As wide as the text, in its own proportions once they are known. */
export function MDImage({ url, href, accessibilityLabel }: MDImageProps) {
  const dispatch = useAppDispatch();
  const [ratio, setRatio] = useState<number>();
  const link = href && {
    accessibilityRole: 'link' as const,
    accessibilityLabel: accessibilityLabel || href,
    onPress: () => dispatch(linkPressed(href)),
  };
  return (
    <RatioBox {...link} ratio={ratio || 2} style={[styles.box, !ratio && styles.empty]}>
      <CachedImage
        url={url}
        resizeMode="contain"
        accessibilityLabel={accessibilityLabel}
        onLoad={({ width, height }) => setRatio(width / height)}
        style={StyleSheet.absoluteFill}
      />
    </RatioBox>
  );
}

const styles = StyleSheet.create({
  box: { width: '100%', marginVertical: 5 },
  empty: { backgroundColor: EMPTY_COLOR },
});
