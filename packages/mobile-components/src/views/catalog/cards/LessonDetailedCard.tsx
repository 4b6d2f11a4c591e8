import type { CategoryRecord } from '@meridane/core/categories/records';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { getLessonViews } from '@meridane/core/lessons/lists/ratings';
import type { LessonActivity } from '@meridane/core/progress/records';
import { memo } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { SECONDARY_TEXT_COLOR, TEXT_COLOR } from '../../../components/design/colors';
import { getLessonTypeIcon } from '../../../components/filters/lessonFilterTables';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { LessonPicture } from '../../../components/lessons/LessonPicture';
import { LessonRatingStars } from '../../../components/lessons/LessonRatingStars';
import { LessonStatusCircle } from '../../../components/lessons/LessonStatusCircle';
import { useAppDispatch } from '../../../components/state/hooks';
import { ClampedText } from '../../../components/text/ClampedText';
import { Text } from '../../../components/text/Text';
import { goToStartLesson } from '../../../navigation/actions';
import { LessonSubCategoriesOfCategoryLine } from './CategoryChipLine';

/** Of the card, and the side of its picture. */
export const ITEM_HEIGHT = 125;

interface LessonDetailedCardProps {
  readonly lesson: JoinedLesson;
  readonly lessonActivity?: LessonActivity | null;
  readonly mainColor: string;
  readonly style?: StyleProp<ViewStyle>;
  /** Without it, a press opens the lesson's start page. */
  readonly onPress?: (lesson: JoinedLesson) => void;
  /** The id of the category whose sub-categories show as chips. */
  readonly showSubCategoryOfCategory?: string | null;
  readonly onCategoryPress?: (category: CategoryRecord) => void;
}

/** A lesson with its picture, figures and summary. */
export const LessonDetailedCard = memo(function LessonDetailedCard({
  lesson,
  lessonActivity,
  mainColor,
  style,
  onPress,
  showSubCategoryOfCategory,
  onCategoryPress,
}: LessonDetailedCardProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const TypeIcon = getLessonTypeIcon(lesson.type);
  // The chips lie over the button, not in it: a screen reader can't reach a button inside another.
  return (
    <View style={style}>
      <View>
        <OpacityTouchable
          onPress={() => (onPress ? onPress(lesson) : dispatch(goToStartLesson(lesson)))}
          style={styles.row}
        >
          <LessonPicture lesson={lesson} style={styles.picture} />
          <View style={styles.texts}>
            <Text numberOfLines={1} style={styles.title}>
              {lesson.title}
            </Text>
            <View style={styles.details}>
              {TypeIcon && (
                <View style={styles.type}>
                  <TypeIcon fill={mainColor} style={styles.typeIcon} />
                </View>
              )}
              <LessonRatingStars
                lesson={lesson}
                lessonActivity={lessonActivity}
                mainColor={mainColor}
                size={12}
                disabled
              />
              <Text numberOfLines={1} style={styles.views}>
                {t('global-user:viewsWithCount', { count: getLessonViews(lesson, lessonActivity) })}
              </Text>
              <LessonStatusCircle lesson={lesson} mainColor={mainColor} size={20} />
            </View>
            <ClampedText numberOfLines={3} lineHeight={15} style={styles.summary}>
              {lesson.summary}
            </ClampedText>
          </View>
        </OpacityTouchable>
        {!!showSubCategoryOfCategory && (
          <LessonSubCategoriesOfCategoryLine
            categoryId={showSubCategoryOfCategory}
            lesson={lesson}
            color={mainColor}
            onPress={onCategoryPress}
            style={styles.chips}
          />
        )}
      </View>
    </View>
  );
});

const GAP = 10;

const styles = StyleSheet.create({
  row: { height: ITEM_HEIGHT, flexDirection: 'row', gap: GAP },
  picture: { width: ITEM_HEIGHT, height: ITEM_HEIGHT, borderRadius: 5 },
  texts: { flex: 1, gap: 5 },
  title: { fontSize: 15, lineHeight: 19, fontWeight: 'bold', color: TEXT_COLOR },
  details: { height: 20, flexDirection: 'row', alignItems: 'center' },
  type: { width: 25 },
  typeIcon: { width: 16, height: 16 },
  // The narrowest phones leave less than its 70.
  views: {
    flexBasis: 70,
    flexGrow: 1,
    flexShrink: 1,
    maxWidth: 100,
    fontSize: 11,
    textAlign: 'center',
    color: SECONDARY_TEXT_COLOR,
  },
  summary: { fontSize: 12, color: SECONDARY_TEXT_COLOR },
  chips: { position: 'absolute', left: ITEM_HEIGHT + GAP, right: 0, bottom: -4 },
});
