/*
 * Draws the questions as a horizontal row of equal cards and scrolls to the current one whenever
 * it changes. The scroll offset is worked out from the fixed card width and gap, not measured, so
 * both the list and the effect rely on those two constants. The first scroll waits until the list
 * has reported the size of its content.
 */
import type { QuestionRecord } from '@meridane/core/quizzes/records';
import { isMotionReduced } from '@meridane/platform/motion';
import { memo, useEffect, useRef, useState } from 'react';
import { type FlatList, StyleSheet, View } from 'react-native';
import { BORDER_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useLowScreen } from '../../../components/layout/useLowScreen';
import { LongList } from '../../../components/lists/LongList';
import { plainText } from '../../../components/markdown/tree';
import { Text } from '../../../components/text/Text';

/**
 * A card and its gap make one step of 200, which the list gets as rowHeight and the effect
 * multiplies. The card style has to use the same two values, or the scroll drifts further off with
 * each question.
 */
const WIDTH = 180;
const GAP = 20;

interface QuestionStripProps {
  readonly questions: readonly QuestionRecord[];
  /** -1 when none is on the screen. */
  readonly currentIndex: number;
}

/** All questions in a row, which moves to the one that the room sees. */
export function QuestionStrip({ questions, currentIndex }: QuestionStripProps) {
  const strip = useRef<FlatList<QuestionRecord>>(null);
  // Turns true at the first content size and never back. Before that there may be nothing to
  // scroll, and the jump to the current question would be lost.
  const [isLaidOut, setLaidOut] = useState(false);
  const isLow = useLowScreen();
  useEffect(() => {
    // Index 3 scrolls to 600. Its card starts at 620, because of the padding at the start, so a
    // gap of 20 stays visible before it.
    if (isLaidOut && currentIndex >= 0)
      strip.current?.scrollToOffset({ offset: currentIndex * (WIDTH + GAP), animated: !isMotionReduced() });
  }, [isLaidOut, currentIndex]);
  return (
    <LongList
      tabIndex={0}
      ref={strip}
      horizontal
      data={questions}
      renderItem={({ item, index }) => <QuestionCard title={item.title} isCurrent={index === currentIndex} />}
      rowHeight={WIDTH + GAP}
      onContentSizeChange={() => setLaidOut(true)}
      style={[styles.strip, isLow && styles.low]}
      contentContainerStyle={styles.cards}
    />
  );
}

interface QuestionCardProps {
  readonly title: string | undefined;
  readonly isCurrent: boolean;
}

/**
 * Both props are plain values, so when the room moves on, memo lets the list redraw just the card
 * that was current and the one that now is.
 */
const QuestionCard = memo(function QuestionCard({ title, isCurrent }: QuestionCardProps) {
  const t = useTranslation();
  const { mainColor, mainColorText } = useDesign();
  // The mark keeps its height and a transparent border on the other cards, so a title does not
  // shift when its card becomes the current one.
  return (
    <View
      accessible
      style={[styles.card, isCurrent && { backgroundColor: mainColor, borderColor: mainColor }]}
    >
      <View style={[styles.mark, { borderColor: isCurrent ? mainColorText : 'transparent' }]}>
        {isCurrent && (
          <Text style={[styles.label, { color: mainColorText }]}>{t('global-user:liveOnScreenLabel')}:</Text>
        )}
      </View>
      <Text numberOfLines={4} style={[styles.title, { color: isCurrent ? mainColorText : mainColor }]}>
        {plainText(title ?? '')}
      </Text>
    </View>
  );
});

const styles = StyleSheet.create({
  strip: { height: 190 },
  low: { height: 166 },
  cards: { paddingStart: GAP, alignItems: 'center' },
  card: {
    width: WIDTH,
    height: 150,
    marginEnd: GAP,
    padding: 12,
    gap: 10,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: BORDER_COLOR,
    backgroundColor: 'white',
  },
  mark: {
    height: 24,
    paddingHorizontal: 8,
    alignSelf: 'flex-start',
    justifyContent: 'center',
    borderRadius: 5,
    borderWidth: 1,
  },
  label: { fontSize: 12 },
  title: { fontSize: 15, fontWeight: 'bold' },
});
