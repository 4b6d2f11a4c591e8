import { getNbChapterSucceeded } from '@meridane/core/lessons/completion';
import { isLessonSucceeded, pointsWon } from '@meridane/core/progress/score';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDesign } from '../design/useDesign';
import { useTranslation } from '../i18n/useTranslation';
import { Text } from '../text/Text';
import { FAILURE_COLOR, RESULT_BLOCK_RADIUS } from './ResultBlock';
import type { RunProps } from './runProps';

/** Room for titles of two lines above the points and their note. */
export const NOTIONS_AND_POINTS_HEIGHT = 120;

/** How many chapters a run has succeeded and what it has brought. It fills a `ResultBlock`. */
export function NotionsAndPoints({ lesson, lessonActive }: RunProps) {
  const t = useTranslation();
  const { secondaryColor } = useDesign();
  const color = isLessonSucceeded(lessonActive, lesson) ? secondaryColor : FAILURE_COLOR;
  const points = pointsWon(lesson, lessonActive);
  return (
    <View style={styles.halves}>
      <Half title={t('global-user:lesson.finish.aquiredNotions')} color={color} hasLine>
        <Text style={styles.notions}>{getNbChapterSucceeded(lesson, lessonActive)}</Text>
      </Half>
      <Half title={t('global-user:lesson.finish.pointsWon')} color={color}>
        {points !== 0 && <Text style={styles.points}>{points}</Text>}
        <Text style={styles.note}>+ {t('global-user:lesson.finish.endLessonPoints')}</Text>
      </Half>
    </View>
  );
}

interface HalfProps {
  readonly title: string;
  readonly color: string;
  readonly hasLine?: boolean;
  readonly children: ReactNode;
}

const Half = ({ title, color, hasLine = false, children }: HalfProps) => (
  <View accessible style={styles.half}>
    <View style={[styles.upper, hasLine && styles.lined, { borderColor: color }]}>
      <Text numberOfLines={2} style={[styles.title, { color }]}>
        {title}
      </Text>
    </View>
    <View style={[styles.lower, hasLine && styles.lined, { backgroundColor: color }]}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  halves: {
    flex: 1,
    flexDirection: 'row',
    borderRadius: RESULT_BLOCK_RADIUS,
    overflow: 'hidden',
  },
  half: { flex: 1 },
  // A share of the height would depend on each half's own texts on a phone.
  upper: { height: '33.3%', minHeight: 46, paddingHorizontal: 4, justifyContent: 'flex-end' },
  lower: { flex: 1, paddingHorizontal: 4, justifyContent: 'center', borderColor: 'white' },
  lined: { borderEndWidth: 1 },
  title: { marginBottom: 6, fontSize: 16, textAlign: 'center' },
  notions: { fontSize: 20, fontWeight: 'bold', textAlign: 'center', color: 'white' },
  points: { fontSize: 24, textAlign: 'center', color: 'white' },
  note: { fontSize: 12, textAlign: 'center', color: 'white' },
});
