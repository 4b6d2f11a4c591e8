import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { getLessonType } from '@meridane/core/lessons/traits';
import type { LessonActivity } from '@meridane/core/progress/records';
import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { goToStartLesson } from '../../navigation/actions';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { TEXT_COLOR } from '../design/colors';
import { getLessonTypeIcon } from '../filters/lessonFilterTables';
import { useAppDispatch } from '../state/hooks';
import { ClampedText } from '../text/ClampedText';
import { LessonPicture } from './LessonPicture';
import { LessonRatingStars } from './LessonRatingStars';
import { LessonStatusCircle } from './LessonStatusCircle';
import { LessonViewsCount } from './LessonViewsCount';

/** The height of a row, for lists that place their rows without measuring them. */
export const ITEM_HEIGHT = 62;

interface LessonListItemProps {
  readonly lesson: JoinedLesson;
  readonly lessonActivity?: LessonActivity | null;
  readonly mainColor: string;
  /** Without it, a press opens the lesson's start page. */
  readonly onPress?: (lesson: JoinedLesson) => void;
  readonly style?: StyleProp<ViewStyle>;
  /** Marks the lesson's type below a smaller picture. */
  readonly showLessonType?: boolean;
  readonly bottomBorder?: boolean;
}

/** A lesson as a row of a list. */
export const LessonListItem = memo(function LessonListItem({
  lesson,
  lessonActivity,
  mainColor,
  onPress,
  style,
  showLessonType = false,
  bottomBorder = false,
}: LessonListItemProps) {
  const dispatch = useAppDispatch();
  const TypeIcon = showLessonType && getLessonTypeIcon(getLessonType(lesson));
  return (
    <OpacityTouchable
      onPress={() => (onPress ? onPress(lesson) : dispatch(goToStartLesson(lesson)))}
      style={[styles.row, style]}
    >
      {showLessonType ? (
        <View style={styles.typed}>
          <LessonPicture lesson={lesson} style={styles.smallPicture} />
          {TypeIcon && <TypeIcon fill={mainColor} style={styles.type} />}
        </View>
      ) : (
        <LessonPicture lesson={lesson} style={styles.picture} />
      )}
      <View style={[styles.body, bottomBorder && styles.underlined]}>
        <View style={styles.texts}>
          <ClampedText numberOfLines={2} lineHeight={15} style={styles.title}>
            {lesson.title}
          </ClampedText>
          <View style={styles.figures}>
            <LessonRatingStars
              lesson={lesson}
              lessonActivity={lessonActivity}
              mainColor={mainColor}
              size={13}
              disabled
            />
            <LessonViewsCount
              lesson={lesson}
              lessonActivity={lessonActivity}
              mainColor={mainColor}
              style={styles.views}
            />
          </View>
        </View>
        <LessonStatusCircle lesson={lesson} mainColor={mainColor} size={45} />
      </View>
    </OpacityTouchable>
  );
});

const styles = StyleSheet.create({
  row: { height: ITEM_HEIGHT, flexDirection: 'row', alignItems: 'center' },
  picture: { width: 46, height: 46, borderRadius: 5 },
  typed: { width: 22, alignItems: 'center', gap: 4 },
  smallPicture: { width: 22, height: 22, borderRadius: 3 },
  type: { width: 22, height: 22 },
  body: { flex: 1, height: '100%', flexDirection: 'row', alignItems: 'center', marginLeft: 10 },
  underlined: { borderBottomWidth: 1, borderBottomColor: '#ebebeb' },
  texts: { flex: 1, marginRight: 10 },
  title: { fontSize: 13, fontWeight: 'bold', color: TEXT_COLOR },
  figures: { flexDirection: 'row', alignItems: 'center', marginTop: 3 },
  views: { marginLeft: 10 },
});
