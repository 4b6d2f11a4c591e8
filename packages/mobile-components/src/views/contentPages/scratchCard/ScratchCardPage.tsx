import { getNotionContent, getNotionFirstFlashCards } from '@meridane/core/lessons/content/notion';
import { useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { ReadingScroller } from '../../../components/layout/ReadingScroller';
import { MDRender } from '../../../components/markdown/MDRender';
import { NotionTitle } from '../NotionTitle';
import type { PageProps } from '../pageProps';
import { ScratchCard } from './ScratchCard';

/** A short text, and below it a square card to rub. */
export function ScratchCardPage({
  notion,
  design,
  isActive,
}: Pick<PageProps, 'notion' | 'design' | 'isActive'>) {
  const [scratchSize, setScratchSize] = useState<number>();
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // A page that is covered has no size; its card stays as it is.
    if (layout.width > 0) setScratchSize(Math.min(layout.width, layout.height - 8, 500));
  };
  return (
    <ReadingScroller style={styles.page} contentContainerStyle={styles.content}>
      <NotionTitle notion={notion} design={design} />
      <View style={styles.text}>
        <MDRender design={design} text={getNotionContent(notion)} isActive={isActive} />
      </View>
      <View onLayout={measure} style={styles.area}>
        {scratchSize !== undefined && (
          <ScratchCard card={getNotionFirstFlashCards(notion)} size={scratchSize} />
        )}
      </View>
    </ReadingScroller>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, width: '100%' },
  content: { flexGrow: 1 },
  text: { marginHorizontal: 16, marginVertical: 12 },
  /** A long text makes the page scroll rather than the card vanish. */
  area: { flexGrow: 1, minHeight: 200, alignItems: 'center' },
});
