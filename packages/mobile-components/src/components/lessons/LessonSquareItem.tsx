import { lessonTitle } from '@meridane/core/lessons/display';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { getLessonViews } from '@meridane/core/lessons/lists/ratings';
import type { LessonActivity } from '@meridane/core/progress/records';
import { LinearGradient } from 'expo-linear-gradient';
import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { goToStartLesson } from '../../navigation/actions';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { EMPTY_COLOR } from '../design/colors';
import { ELEVATION_STYLES } from '../elevation/elevation';
import { useTranslation } from '../i18n/useTranslation';
import { useAppDispatch } from '../state/hooks';
import { ClampedText } from '../text/ClampedText';
import { Text } from '../text/Text';
import { LessonPicture } from './LessonPicture';
import { LessonRatingStars } from './LessonRatingStars';
import { LessonStatusCircle } from './LessonStatusCircle';
import { ITEM_HEIGHT, ITEM_WIDTH } from './square';

interface LessonSquareItemProps {
  readonly lesson: JoinedLesson;
  readonly lessonActivity?: LessonActivity | null;
  readonly mainColor: string;
  /** Without it, a press opens the lesson's start page. */
  readonly onPress?: (lesson: JoinedLesson) => void;
  /** Of the title; otherwise it stands in the lesson's own language. */
  readonly lang?: string;
  readonly hideLessonProgression?: boolean;
  readonly containerStyle?: StyleProp<ViewStyle>;
}

/** Darkens a picture towards its lower edge, so that a white title can be read on it. */
const SHADE = [
  'rgba(0, 0, 0, 0.01)',
  'rgba(0, 0, 0, 0.05)',
  'rgba(0, 0, 0, 0.13)',
  'rgba(0, 0, 0, 0.32)',
  'rgba(0, 0, 0, 0.6)',
  'rgba(0, 0, 0, 0.6)',
  'rgba(0, 0, 0, 0.6)',
] as const;

/** A lesson as a square card over its picture. */
export const LessonSquareItem = memo(function LessonSquareItem({
  lesson,
  lessonActivity,
  mainColor,
  onPress,
  lang,
  hideLessonProgression = false,
  containerStyle,
}: LessonSquareItemProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const count = getLessonViews(lesson, lessonActivity);
  return (
    <OpacityTouchable
      onPress={() => (onPress ? onPress(lesson) : dispatch(goToStartLesson(lesson)))}
      style={[styles.card, containerStyle]}
    >
      <LessonPicture lesson={lesson} style={styles.layer} />
      <LinearGradient colors={SHADE} style={styles.layer} />
      <View style={styles.content}>
        <ClampedText numberOfLines={2} lineHeight={16} style={styles.title}>
          {lessonTitle(lesson, lang)}
        </ClampedText>
        <View style={styles.figures}>
          <View style={styles.popularity}>
            <LessonRatingStars
              lesson={lesson}
              lessonActivity={lessonActivity}
              mainColor={mainColor}
              size={9}
              disabled
            />
            <Text style={styles.views}>+{t('global-user:viewsWithCount', { count })}</Text>
          </View>
          {!hideLessonProgression && <LessonStatusCircle lesson={lesson} mainColor={mainColor} size={26} />}
        </View>
      </View>
      {!!lesson.lessonAchieved && (
        <View style={styles.top}>
          <View style={styles.chip}>
            <Text style={styles.completed}>{t('global-user:completed')}</Text>
          </View>
        </View>
      )}
    </OpacityTouchable>
  );
});

const RADIUS = 5;

const styles = StyleSheet.create({
  card: {
    width: ITEM_WIDTH,
    height: ITEM_HEIGHT,
    borderRadius: RADIUS,
    justifyContent: 'flex-end',
    backgroundColor: EMPTY_COLOR,
    ...ELEVATION_STYLES.lvl3,
  },
  layer: { ...StyleSheet.absoluteFill, borderRadius: RADIUS, overflow: 'hidden' },
  content: { padding: 6 },
  title: {
    fontSize: 12,
    fontWeight: 'bold',
    letterSpacing: -0.2,
    marginBottom: 2,
    color: 'white',
    textShadowColor: 'rgba(0, 0, 0, 0.5)',
    textShadowRadius: 1.5,
    textShadowOffset: { width: 0, height: 1 },
  },
  figures: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  popularity: { alignItems: 'flex-start' },
  views: {
    marginTop: 5,
    fontSize: 10,
    color: 'white',
    textShadowColor: 'rgba(0, 0, 0, 0.3)',
    textShadowRadius: 1,
    textShadowOffset: { width: 0, height: 0 },
  },
  top: { position: 'absolute', top: 8, left: 0, right: 0, alignItems: 'center', pointerEvents: 'none' },
  chip: {
    height: 16,
    borderRadius: 8,
    paddingHorizontal: 8,
    backgroundColor: '#4DB133',
    ...ELEVATION_STYLES.lvl3,
  },
  completed: { fontSize: 10, lineHeight: 16, letterSpacing: -0.3, color: 'white' },
});
