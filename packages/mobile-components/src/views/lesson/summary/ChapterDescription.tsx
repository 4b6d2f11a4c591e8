import { getChapterDescription } from '@meridane/core/lessons/content/pages';
import type { ChapterRecord } from '@meridane/core/lessons/records';
import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TEXT_COLOR } from '../../../components/design/colors';
import { Text } from '../../../components/text/Text';

const LINE_HEIGHT = 18;

const white = (opacity: number) => `rgba(255,255,255,${opacity})`;
const FADE = [white(0), white(0.4), ...[0.5, 0.6, 0.7, 0.8, 0.9, 1, 1].map(white)] as const;

/** What the author says of a chapter, or else as much of its first page as fits, fading out. */
export function ChapterDescription({ chapter }: { readonly chapter: ChapterRecord }) {
  const [lines, setLines] = useState(0);
  const text = getChapterDescription(chapter);
  if (!text) return null;
  if (chapter.description) return <Text style={styles.text}>{text}</Text>;
  return (
    <View
      aria-hidden
      // A page that is out of sight has no height in a browser.
      onLayout={({ nativeEvent: { layout } }) =>
        layout.width > 0 && setLines(Math.floor(layout.height / LINE_HEIGHT))
      }
      style={styles.extract}
    >
      {lines > 0 && (
        <Text numberOfLines={lines} style={[styles.text, styles.floating]}>
          {text}
        </Text>
      )}
      <LinearGradient colors={FADE} style={StyleSheet.absoluteFill} />
    </View>
  );
}

const styles = StyleSheet.create({
  text: { fontSize: 14, lineHeight: LINE_HEIGHT, color: TEXT_COLOR, textAlign: 'auto' },
  extract: { flex: 1, overflow: 'hidden' },
  floating: { position: 'absolute', width: '100%' },
});
