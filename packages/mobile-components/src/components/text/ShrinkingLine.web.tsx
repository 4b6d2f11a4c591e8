import { useLayoutEffect, useRef } from 'react';
import { StyleSheet, type TextProps, View } from 'react-native';
import { Text } from './Text';

/** A browser shrinks no text by itself. */
export function ShrinkingLine(props: TextProps) {
  const place = useRef<View>(null);
  const fit = () => {
    const element: unknown = place.current;
    const line = element instanceof HTMLElement && element.firstElementChild;
    if (!(line instanceof HTMLElement)) return;
    line.style.fontSize = '';
    // Whole numbers: a part of a pixel too few would cut the line.
    const share = (line.clientWidth - 1) / line.scrollWidth;
    const size = Number.parseFloat(getComputedStyle(line).fontSize);
    if (share < 1) line.style.fontSize = `${size * Math.max(0.5, share)}px`;
  };
  useLayoutEffect(fit);
  return (
    <View
      ref={place}
      // On a page that is covered it has no width until the page is seen again.
      onLayout={fit}
      style={styles.place}
    >
      <Text {...props} numberOfLines={1} />
    </View>
  );
}

const styles = StyleSheet.create({ place: { flexShrink: 1 } });
