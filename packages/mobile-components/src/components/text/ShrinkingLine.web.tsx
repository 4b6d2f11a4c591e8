import { useLayoutEffect, useRef } from 'react';
import { StyleSheet, type TextProps, View } from 'react-native';
import { Text } from './Text';

/** A browser shrinks no text by itself. */
export function ShrinkingLine(props: TextProps) {
  const place = useRef<View>(null);
  useLayoutEffect(() => {
    const element: unknown = place.current;
    if (!(element instanceof HTMLElement)) return;
    const line = element.firstElementChild;
    if (!(line instanceof HTMLElement)) return;
    // A page that is covered has no width until it is seen again.
    const observer = new ResizeObserver(() => {
      line.style.fontSize = '';
      if (line.scrollWidth <= line.clientWidth) return;
      const share = (line.clientWidth - 1) / line.scrollWidth;
      const size = Number.parseFloat(getComputedStyle(line).fontSize);
      line.style.fontSize = `${size * Math.max(0.5, share)}px`;
    });
    observer.observe(element.parentElement ?? element);
    return () => observer.disconnect();
  });
  return (
    <View ref={place} style={styles.place}>
      <Text {...props} numberOfLines={1} />
    </View>
  );
}

const styles = StyleSheet.create({ place: { flexShrink: 1 } });
