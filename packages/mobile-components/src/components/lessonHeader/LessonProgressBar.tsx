import { getLessonProgression } from '@meridane/core/lessons/completion';
import type { LessonRecord } from '@meridane/core/lessons/records';
import type { ActiveLesson } from '@meridane/core/progress/records';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useDesign } from '../design/useDesign';
import { ThinProgressBar } from '../progress/ThinProgressBar';

interface LessonProgressBarProps {
  readonly lesson: Pick<LessonRecord, 'chapters'>;
  readonly lessonActive: ActiveLesson | undefined;
  readonly style?: StyleProp<ViewStyle>;
}

export function LessonProgressBar({ lesson, lessonActive, style }: LessonProgressBarProps) {
  const { mainColor } = useDesign();
  const progress = getLessonProgression(lesson.chapters, lessonActive);
  return <ThinProgressBar progress={progress} barColor={mainColor} containerStyle={[styles.bar, style]} />;
}

const styles = StyleSheet.create({ bar: { height: 10, flexShrink: 1 } });
