import { getLessonViews } from '@meridane/core/lessons/lists/ratings';
import type { LessonRecord } from '@meridane/core/lessons/records';
import type { LessonActivity } from '@meridane/core/progress/records';
import { memo } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { SECONDARY_TEXT_COLOR } from '../design/colors';
import { useTranslation } from '../i18n/useTranslation';
import { EyeIcon } from '../icons/icons';
import { Text } from '../text/Text';

interface LessonViewsCountProps {
  readonly lesson: LessonRecord;
  readonly lessonActivity?: LessonActivity | null;
  readonly mainColor?: string;
  readonly style?: StyleProp<ViewStyle>;
  readonly textStyle?: StyleProp<TextStyle>;
  readonly iconStyle?: StyleProp<ViewStyle>;
}

/** How often a lesson was opened. */
export const LessonViewsCount = memo(function LessonViewsCount({
  lesson,
  lessonActivity,
  mainColor,
  style,
  textStyle,
  iconStyle,
}: LessonViewsCountProps) {
  const t = useTranslation();
  const count = getLessonViews(lesson, lessonActivity);
  return (
    <View
      accessibilityRole="image"
      accessibilityLabel={t('global-user:viewsWithCount', { count })}
      style={[styles.row, style]}
    >
      <EyeIcon fill={mainColor} style={[styles.icon, iconStyle]} />
      <Text style={[styles.text, textStyle]}>{count}</Text>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  icon: { width: 15, height: 15, marginRight: 4 },
  text: { fontSize: 11, color: SECONDARY_TEXT_COLOR },
});
