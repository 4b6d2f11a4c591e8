import { getLessonActivity, getLessonsActivities } from '@meridane/core/lessons/activity';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { ExpandIcon } from '../icons/ExpandIcon';
import { useAppSelector } from '../state/hooks';
import { SectionTitle } from '../text/SectionTitle';
import { LessonListItem } from './LessonListItem';

interface LessonListSectionProps {
  readonly lessons: readonly JoinedLesson[] | null | undefined;
  readonly title?: string;
  readonly additionalText?: string;
  readonly hideExpandButton?: boolean;
  readonly onItemPress?: (lesson: JoinedLesson) => void;
  /** Makes the title a button beside the rows: a screen reader can't reach one that lies inside another. */
  readonly onTitlePress?: () => void;
  readonly mainColor: string;
  readonly style?: StyleProp<ViewStyle>;
  readonly itemStyle?: StyleProp<ViewStyle>;
  readonly showLessonType?: boolean;
  readonly noBottomBorder?: boolean;
}

/** Some lessons as rows under a title; nothing without lessons. */
export function LessonListSection({
  lessons,
  title,
  additionalText,
  hideExpandButton = false,
  onItemPress,
  onTitlePress,
  mainColor,
  style,
  itemStyle,
  showLessonType,
  noBottomBorder = false,
}: LessonListSectionProps) {
  const activities = useAppSelector(getLessonsActivities);
  const onPress = useSteadyHandler(onItemPress);
  if (!lessons?.length) return null;
  const Title = onTitlePress ? OpacityTouchable : View;
  return (
    <View style={style}>
      {!!title && (
        <Title {...(onTitlePress && { onPress: onTitlePress })} style={styles.title}>
          <SectionTitle
            title={title}
            additionalText={additionalText}
            barColor={mainColor}
            containerStyle={styles.texts}
          />
          {!hideExpandButton && <ExpandIcon style={styles.expand} />}
        </Title>
      )}
      {lessons.map((lesson) => (
        <LessonListItem
          key={lesson._id}
          lesson={lesson}
          lessonActivity={getLessonActivity(activities, lesson._id)}
          mainColor={mainColor}
          onPress={onPress}
          style={itemStyle}
          showLessonType={showLessonType}
          bottomBorder={!noBottomBorder}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  title: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: 6 },
  texts: { flexShrink: 1 },
  expand: { width: 32, height: 12 },
});
