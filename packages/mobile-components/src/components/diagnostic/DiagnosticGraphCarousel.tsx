import { now } from '@meridane/core/common/clock';
import { formatDate } from '@meridane/core/i18n/dates';
import type { ActiveLesson } from '@meridane/core/progress/records';
import {
  getDiagnosticAllQuizzGraphData,
  getDiagnosticAllQuizzThemeData,
  getDiagnosticGraphData,
  getDiagnosticThemeData,
} from '@meridane/core/quizzes/diagnosticGraph';
import type { QuizRecord } from '@meridane/core/quizzes/records';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CarouselDots } from '../carousel/CarouselDots';
import { SnapCarousel } from '../carousel/SnapCarousel';
import { TEXT_COLOR } from '../design/colors';
import { useDesign } from '../design/useDesign';
import { useMeasuredWidth } from '../layout/useMeasuredWidth';
import { Text } from '../text/Text';
import { DiagnosticRadarChart, type ThemeChoice } from './DiagnosticRadarChart';
import { calculateGraphHeightFromWidth } from './radar';

/** One quiz with all its axes, or several in one area. */
export type ChartedQuizzes =
  | { readonly hasMultipleQuizz?: false; readonly quizz: QuizRecord }
  | { readonly hasMultipleQuizz: true; readonly quizz: readonly QuizRecord[] };

const chartOf = ({ hasMultipleQuizz, quizz }: ChartedQuizzes, record: ActiveLesson) =>
  hasMultipleQuizz
    ? {
        graphData: getDiagnosticAllQuizzGraphData(quizz, record),
        themesData: getDiagnosticAllQuizzThemeData(quizz),
      }
    : { graphData: getDiagnosticGraphData(quizz, record), themesData: getDiagnosticThemeData(quizz) };

interface DiagnosticGraphCarouselProps extends ThemeChoice {
  readonly charted: ChartedQuizzes;
  /** The attempts, the latest first. */
  readonly lessonsActive: readonly ActiveLesson[];
  readonly titleText: string;
}

export function DiagnosticGraphCarousel(props: DiagnosticGraphCarouselProps) {
  const { charted, lessonsActive, titleText, ...choice } = props;
  const { mainColor } = useDesign();
  const [room, measure] = useMeasuredWidth();
  const [index, setIndex] = useState(0);
  const width = Math.min(550, room - 4);
  const height = calculateGraphHeightFromWidth(width);
  const slide = (record: ActiveLesson, at: number) => (
    <View style={styles.slide}>
      <Text style={styles.title}>{titleText}</Text>
      <Text style={[styles.title, { color: mainColor }]}>
        {formatDate(record.startDate || now(), 'DD/MM/YYYY')}
      </Text>
      {Math.abs(at - index) <= 1 && (
        <DiagnosticRadarChart {...chartOf(charted, record)} {...choice} width={width} height={height} />
      )}
    </View>
  );
  return (
    <View onLayout={measure} style={styles.room}>
      {room > 0 && (
        <>
          <SnapCarousel
            testID="diagnostic.attempts"
            items={lessonsActive}
            index={index}
            onSnap={setIndex}
            renderItem={slide}
            style={[styles.carousel, { width }]}
          />
          <CarouselDots
            count={lessonsActive.length}
            index={index}
            onSelect={setIndex}
            color="#145991"
            size={16}
            inactiveStyle={styles.otherDot}
          />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  room: { alignSelf: 'stretch' },
  carousel: { alignSelf: 'center' },
  slide: { alignItems: 'center', gap: 4 },
  title: { paddingHorizontal: 16, fontSize: 14, fontWeight: 'bold', textAlign: 'center', color: TEXT_COLOR },
  otherDot: { backgroundColor: 'rgb(221, 221, 221)' },
});
