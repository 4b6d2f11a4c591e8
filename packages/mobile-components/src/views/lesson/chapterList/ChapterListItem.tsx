/*
 * Draws one row of the large-screen chapter list: a coloured bar, the title, an optional
 * description and the duration. The result sets the colour of bar and texts, but the current row
 * gives that up for the design's own colours. Wide screens also spell the result out in a
 * pastille. The row's height comes from rowHeight, which the list uses as well to work out where
 * each row lies.
 */
import { getWindowDimensions, wideScreen } from '@meridane/core/context/layout';
import type { ChapterRecord } from '@meridane/core/lessons/records';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { asCurrent } from '../../../components/buttons/asCurrent';
import { RippleTouchable } from '../../../components/buttons/RippleTouchable';
import { DIVIDER_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { type ChapterResult, RESULTS } from '../chapterParts/result';
import { ChapterDuration, ChapterTitle } from '../chapterParts/texts';

/**
 * Stands in for a result colour on chapters that have none yet.
 */
const TO_DO_COLOR = '#d8d8d8';

/**
 * The row and the list's getItemLayout must both take their height from here, or scrolling to a
 * chapter lands in the wrong place. A missing chapter and an empty description both count as 80.
 */
export const rowHeight = (chapter: ChapterRecord | undefined): number => (chapter?.description ? 105 : 80);

interface ChapterListItemProps {
  readonly chapter: ChapterRecord;
  readonly idx: number;
  readonly title: string;
  readonly result: ChapterResult | undefined;
  readonly isCurrent: boolean;
  /**
   * Gets the row's own index, so one function can serve the whole list.
   */
  readonly onPress: (idx: number) => void;
}

/**
 * With memo a row is drawn again only if one of its props is a new value, or if the design or the
 * width class read inside it changes.
 */
export const ChapterListItem = memo(function ChapterListItem(props: ChapterListItemProps) {
  const { chapter, idx, title, result, isCurrent, onPress } = props;
  const { mainColor, mainColorText } = useDesign();
  const isWide = useAppSelector((state) => wideScreen(getWindowDimensions(state)));
  const mark = result ? RESULTS[result].color : TO_DO_COLOR;
  // Title and description share this colour. On the current row the background is mainColor, so a
  // failed chapter there shows its danger colour only in the pastille, and only on a wide screen.
  const color = isCurrent ? mainColorText : mark;
  return (
    <RippleTouchable
      {...asCurrent(isCurrent, 'step')}
      onPress={() => onPress(idx)}
      style={[styles.row, { height: rowHeight(chapter), backgroundColor: isCurrent ? mainColor : 'white' }]}
    >
      <View style={[styles.bar, { backgroundColor: isCurrent ? mainColor : mark }]} />
      <View style={[styles.content, { borderBottomColor: isCurrent ? mainColor : DIVIDER_COLOR }]}>
        <View style={styles.texts}>
          <ChapterTitle title={title} color={color} />
          {!!chapter.description && (
            <Text numberOfLines={2} style={[styles.description, { color }]}>
              {chapter.description}
            </Text>
          )}
        </View>
        <View style={styles.facts}>
          <ChapterDuration chapter={chapter} />
          {isWide && result && <ChapterResultPastille result={result} />}
        </View>
      </View>
    </RippleTouchable>
  );
});

/**
 * Rendered only when there is a result, so RESULTS always has an entry for it.
 */
function ChapterResultPastille({ result }: { readonly result: ChapterResult }) {
  const t = useTranslation();
  const { color, text } = RESULTS[result];
  return (
    <View style={[styles.pastille, { backgroundColor: color }]}>
      <Text numberOfLines={1} style={styles.pastilleText}>
        {t(text)}
      </Text>
    </View>
  );
}

/**
 * When space is short, texts is the part that gives way. A row of 105 has 88 left after padding
 * and border; two title lines (36) and two description lines with their margin (33) make 69, while
 * facts with a pastille needs 28, so texts shrinks and hides what runs over.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  bar: { width: 8 },
  content: {
    flex: 1,
    justifyContent: 'center',
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderBottomWidth: 1,
  },
  texts: { flexShrink: 1, overflow: 'hidden' },
  description: { marginTop: 3, fontSize: 13, lineHeight: 15, letterSpacing: -0.1 },
  facts: { marginTop: 8, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  pastille: {
    width: 75,
    height: 20,
    padding: 1,
    borderRadius: 10,
    justifyContent: 'center',
    ...ELEVATION_STYLES.lvl1,
  },
  pastilleText: { fontSize: 12, color: 'white', textAlign: 'center' },
});
