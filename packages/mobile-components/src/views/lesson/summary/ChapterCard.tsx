import { lowScreen } from '@meridane/core/context/layout';
import { alpha } from '@meridane/core/design/colors';
import type { ChapterRecord } from '@meridane/core/lessons/records';
import { memo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { RippleTouchable } from '../../../components/buttons/RippleTouchable';
import { RatioBox } from '../../../components/cards/RatioBox';
import { useDesign } from '../../../components/design/useDesign';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { ChapterImage } from '../chapterParts/ChapterImage';
import { type ChapterResult, RESULTS } from '../chapterParts/result';
import {
  ChapterDuration,
  ChapterQuestionCount,
  ChapterResultLabel,
  ChapterTitle,
} from '../chapterParts/texts';
import { ChapterDescription } from './ChapterDescription';

export const CARD_MARGIN = 8;

interface ChapterCardProps {
  readonly chapter: ChapterRecord;
  readonly idx: number;
  readonly title: string;
  readonly result: ChapterResult | undefined;
  readonly questionCount: number;
  readonly isLessonAchieved: boolean;
  readonly width: number;
  readonly onPress: (idx: number) => void;
}

export const ChapterCard = memo(function ChapterCard(props: ChapterCardProps) {
  const { chapter, idx, title, result, questionCount, isLessonAchieved, width, onPress } = props;
  const { mainColor } = useDesign();
  const screen = useWindowDimensions();
  const isLow = lowScreen(screen);
  const elevation = result || isLessonAchieved ? ELEVATION_STYLES.lvl2 : ELEVATION_STYLES.lvl5;
  return (
    <View style={[styles.frame, isLow && styles.lowFrame, elevation, { width }]}>
      <View style={styles.clip}>
        <RippleTouchable
          background={alpha(mainColor, 0.15)}
          useForeground
          onPress={() => onPress(idx)}
          style={[styles.card, isLow && styles.lying]}
        >
          <RatioBox
            ratio={isLow ? Number.NaN : 2}
            style={[{ backgroundColor: mainColor }, isLow && styles.beside]}
          >
            <ChapterImage chapter={chapter} style={styles.picture} />
          </RatioBox>
          <View style={styles.about}>
            <View style={styles.texts}>
              <ChapterTitle title={title} color={result ? RESULTS[result].color : '#000'} />
              <ChapterDescription chapter={chapter} />
            </View>
            <View style={styles.facts}>
              {result && <ChapterResultLabel result={result} />}
              <ChapterDuration chapter={chapter} />
              {screen.width * screen.scale > 650 && <ChapterQuestionCount count={questionCount} />}
            </View>
          </View>
        </RippleTouchable>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  frame: {
    flexGrow: 1,
    marginHorizontal: CARD_MARGIN,
    marginVertical: 20,
    borderRadius: 6,
    backgroundColor: 'white',
  },
  lowFrame: { marginVertical: 8 },
  clip: { flex: 1, borderRadius: 6, overflow: 'hidden' },
  card: { flex: 1 },
  lying: { flexDirection: 'row' },
  beside: { width: '35%' },
  about: { flex: 1 },
  picture: { borderRadius: 0 },
  texts: { flex: 1, padding: 12, gap: 10, overflow: 'hidden' },
  facts: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 4,
    padding: 12,
    borderTopWidth: 1,
    borderTopColor: 'rgb(245,245,245)',
  },
});
