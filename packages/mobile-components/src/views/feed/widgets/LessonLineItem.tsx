import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import type { LessonActivity } from '@meridane/core/progress/records';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { DIVIDER_COLOR, MUTED_TEXT_COLOR, TEXT_COLOR } from '../../../components/design/colors';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { LessonPicture } from '../../../components/lessons/LessonPicture';
import { LessonRatingStars } from '../../../components/lessons/LessonRatingStars';
import { LessonStatusCircle } from '../../../components/lessons/LessonStatusCircle';
import { LessonViewsCount } from '../../../components/lessons/LessonViewsCount';
import { useAppDispatch } from '../../../components/state/hooks';
import { ClampedText } from '../../../components/text/ClampedText';
import { Text } from '../../../components/text/Text';
import { goToStartLesson } from '../../../navigation/actions';

export interface LessonItemProps {
  readonly lesson: JoinedLesson;
  readonly lessonActivity?: LessonActivity | null;
  readonly mainColor: string;
  readonly style?: StyleProp<ViewStyle>;
}

const PICTURE = 54;

/** A lesson as a raised row, with its picture half outside. */
export function LessonLineItem({
  lesson,
  lessonActivity,
  mainColor,
  trackTitle,
  style,
}: LessonItemProps & { readonly trackTitle?: string | null }) {
  const dispatch = useAppDispatch();
  const figures = { lesson, lessonActivity, mainColor };
  return (
    <OpacityTouchable onPress={() => dispatch(goToStartLesson(lesson))} style={style}>
      <View style={styles.row}>
        <LessonPicture lesson={lesson} fallsBack style={styles.picture} />
        <View style={styles.texts}>
          {!!trackTitle && (
            <Text numberOfLines={1} style={styles.track}>
              {trackTitle}
            </Text>
          )}
          <ClampedText numberOfLines={2} lineHeight={16} style={styles.title}>
            {lesson.title}
          </ClampedText>
          <View style={styles.figures}>
            <LessonRatingStars {...figures} size={11.5} disabled />
            <LessonViewsCount {...figures} />
          </View>
        </View>
        <LessonStatusCircle lesson={lesson} mainColor={mainColor} size={40} />
      </View>
    </OpacityTouchable>
  );
}

const styles = StyleSheet.create({
  row: {
    height: 76,
    marginLeft: PICTURE / 2,
    paddingRight: 10,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: DIVIDER_COLOR,
    backgroundColor: 'white',
    ...ELEVATION_STYLES.lvl2,
  },
  picture: { width: PICTURE, height: PICTURE, marginLeft: -PICTURE / 2, borderRadius: 8 },
  texts: { flex: 1, gap: 2 },
  track: { fontSize: 11, color: MUTED_TEXT_COLOR },
  title: { fontSize: 14, fontWeight: 'bold', color: TEXT_COLOR },
  figures: { flexDirection: 'row', alignItems: 'center', gap: 10 },
});
