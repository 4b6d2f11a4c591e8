import type { Design } from '@meridane/core/design/records';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { memo } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useMeasuredWidth } from '../../../components/layout/useMeasuredWidth';
import { LessonPicture } from '../../../components/lessons/LessonPicture';
import { useAppDispatch } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { goToStartLesson } from '../../../navigation/actions';
import { ITEM_HEIGHT, ITEM_WIDTH, nbSquaresShown, SQUARES_GAP } from './squares';

interface LessonSmallSquareProps {
  readonly lesson: JoinedLesson;
  readonly style?: StyleProp<ViewStyle>;
  /** Without it, a press opens the lesson's start page. */
  readonly onPress?: (lesson: JoinedLesson) => void;
}

export const LessonSmallSquare = memo(function LessonSmallSquare({
  lesson,
  style,
  onPress,
}: LessonSmallSquareProps) {
  const dispatch = useAppDispatch();
  return (
    <OpacityTouchable
      accessibilityLabel={lesson.title}
      onPress={() => (onPress ? onPress(lesson) : dispatch(goToStartLesson(lesson)))}
      style={style}
    >
      <LessonPicture lesson={lesson} style={styles.square} />
    </OpacityTouchable>
  );
});

interface LessonSmallSquareAdditionalItemsProps {
  readonly nbrOfAdditionalLessons: number;
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
  readonly style?: StyleProp<ViewStyle>;
  readonly onPress?: () => void;
}

export function LessonSmallSquareAdditionalItems({
  nbrOfAdditionalLessons: count,
  design,
  style,
  onPress,
}: LessonSmallSquareAdditionalItemsProps) {
  const t = useTranslation();
  return (
    <OpacityTouchable
      accessibilityLabel={t('global-user:lesson.additional', { count })}
      disabled={!onPress}
      onPress={() => onPress?.()}
      style={[styles.square, styles.more, { backgroundColor: design.mainColor }, style]}
    >
      <Text style={[styles.count, { color: design.mainColorText }]}>{`+${count}`}</Text>
    </OpacityTouchable>
  );
}

interface LessonSmallSquaresLineProps
  extends Pick<LessonSmallSquareAdditionalItemsProps, 'design' | 'style'> {
  readonly lessons: readonly JoinedLesson[];
  readonly title?: string;
  readonly onAdditionalItemPress?: () => void;
}

/** The pictures of as many lessons as fit into one line, and the number of the others. */
export function LessonSmallSquaresLine({
  lessons,
  title,
  design,
  style,
  onAdditionalItemPress,
}: LessonSmallSquaresLineProps) {
  const [width, measure] = useMeasuredWidth();
  const shown = nbSquaresShown(width, lessons.length);
  return (
    <View style={style}>
      {!!title && <Text style={styles.title}>{title}</Text>}
      <View onLayout={measure} style={styles.line}>
        {lessons.slice(0, shown).map((lesson) => (
          <LessonSmallSquare key={lesson._id} lesson={lesson} />
        ))}
        {width > 0 && shown < lessons.length && (
          <LessonSmallSquareAdditionalItems
            nbrOfAdditionalLessons={lessons.length - shown}
            design={design}
            onPress={onAdditionalItemPress}
          />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  square: { width: ITEM_WIDTH, height: ITEM_HEIGHT, borderRadius: 5 },
  more: { alignItems: 'center', justifyContent: 'center' },
  count: { fontSize: 10, fontWeight: 'bold' },
  title: { marginBottom: 8, fontSize: 15, fontWeight: 'bold', color: TEXT_COLOR },
  line: { minHeight: ITEM_HEIGHT, flexDirection: 'row', gap: SQUARES_GAP },
});
