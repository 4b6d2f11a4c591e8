import { getLessonRating, getLessonViews } from '@meridane/core/lessons/lists/ratings';
import { StyleSheet, View } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { MUTED_TEXT_COLOR, TEXT_COLOR } from '../../../components/design/colors';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { LessonPicture } from '../../../components/lessons/LessonPicture';
import { LessonRatingStars } from '../../../components/lessons/LessonRatingStars';
import { LessonStatusCircle } from '../../../components/lessons/LessonStatusCircle';
import { useAppDispatch } from '../../../components/state/hooks';
import { ClampedText } from '../../../components/text/ClampedText';
import { Text } from '../../../components/text/Text';
import { goToStartLesson } from '../../../navigation/actions';
import type { LessonItemProps } from './LessonLineItem';

/** A lesson as an upright card. */
export function LessonCardItem({ lesson, lessonActivity, mainColor, style }: LessonItemProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const views = t('global-user:viewsWithCount', { count: getLessonViews(lesson, lessonActivity) });
  return (
    <OpacityTouchable onPress={() => dispatch(goToStartLesson(lesson))} style={[styles.card, style]}>
      <View>
        <LessonPicture lesson={lesson} fallsBack style={styles.picture} />
        {getLessonRating(lesson, lessonActivity) > 0 && (
          <View style={styles.tab}>
            <LessonRatingStars
              lesson={lesson}
              lessonActivity={lessonActivity}
              mainColor={mainColor}
              size={9}
              disabled
            />
          </View>
        )}
      </View>
      <View style={styles.foot}>
        <ClampedText numberOfLines={2} lineHeight={13} style={styles.title}>
          {lesson.title}
        </ClampedText>
        <View style={styles.figures}>
          <Text numberOfLines={1} style={styles.views}>{`+${views}`}</Text>
          <LessonStatusCircle lesson={lesson} mainColor={mainColor} size={22} />
        </View>
      </View>
    </OpacityTouchable>
  );
}

const WIDTH = 130;
const RADIUS = 10;

const styles = StyleSheet.create({
  card: { width: WIDTH, borderRadius: RADIUS, backgroundColor: 'white', ...ELEVATION_STYLES.lvl3 },
  picture: { width: WIDTH, height: WIDTH, borderTopLeftRadius: RADIUS, borderTopRightRadius: RADIUS },
  tab: {
    position: 'absolute',
    left: 0,
    bottom: 0,
    paddingHorizontal: 8,
    paddingVertical: 4,
    borderTopRightRadius: 6,
    backgroundColor: 'white',
  },
  foot: { height: 58, paddingHorizontal: 8, paddingVertical: 5, justifyContent: 'space-between' },
  title: { fontSize: 12, fontWeight: 'bold', color: TEXT_COLOR },
  figures: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  views: { flexShrink: 1, fontSize: 11, color: MUTED_TEXT_COLOR },
});
