import { LESSON_CAROUSEL_BLOCLIST, type LessonCarouselBloc } from '@meridane/core/design/records';
import { getWidgetCarouselBlocList } from '@meridane/core/design/switches';
import { getLessonsActivities } from '@meridane/core/lessons/activity';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import {
  getLessonFilterFromCarouselItem,
  getLessonsByBlockCarouselType,
} from '@meridane/core/lessons/lists/carousel';
import { getVisibleLessons } from '@meridane/core/lessons/selectors';
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SnapCarousel } from '../../../components/carousel/SnapCarousel';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { LessonListSection } from '../../../components/lessons/LessonListSection';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { goToLessonList } from '../../../navigation/actions';
import { PressableArea } from './PressableArea';
import type { WideWidgetProps } from './widget';

const { FEATURED, BEST_RATINGS, MOST_VIEWED } = LESSON_CAROUSEL_BLOCLIST;

/** In this order, whatever that of the design. */
const BLOCKS = [
  { bloc: FEATURED, title: 'global-user:lessonFeatured.title' },
  { bloc: BEST_RATINGS, title: 'global-user:lessonsBestScore.title' },
  { bloc: MOST_VIEWED, title: 'global-user:mostViewed.title' },
] as const;

/** The blocks of lessons that the design names, on a phone. */
export function LessonCarouselWidget({ design, containerStyle, containerWidth }: WideWidgetProps) {
  const allowedItems = useAppSelector(getWidgetCarouselBlocList);
  const lessons = useAppSelector(getVisibleLessons);
  if (!allowedItems?.length || lessons.length === 0) return null;
  return (
    <LessonCarousel
      allowedItems={allowedItems}
      lessons={lessons}
      width={containerWidth}
      design={design}
      style={containerStyle}
    />
  );
}

interface LessonCarouselProps extends Pick<WideWidgetProps, 'design'> {
  readonly allowedItems: readonly LessonCarouselBloc[];
  readonly lessons: readonly JoinedLesson[];
  /** Of the window. */
  readonly width: number;
  readonly maxItems?: number;
  readonly style?: WideWidgetProps['containerStyle'];
}

function LessonCarousel({ allowedItems, lessons, width, design, maxItems = 3, style }: LessonCarouselProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const activities = useAppSelector(getLessonsActivities);
  const navigation = useNavigation();
  const [index, setIndex] = useState(0);
  useEffect(() => navigation.addListener('blur', () => setIndex(0)), [navigation]);

  const blocks = BLOCKS.filter(({ bloc }) => allowedItems.includes(bloc))
    .map((block) => ({
      ...block,
      lessons: getLessonsByBlockCarouselType(lessons, activities, block.bloc).slice(0, maxItems),
    }))
    .filter((block) => block.lessons.length > 0);
  if (blocks.length === 0) return null;

  return (
    <View style={style}>
      <SnapCarousel
        testID="home.carousel"
        items={blocks}
        keyOf={({ bloc }) => bloc}
        index={index}
        onSnap={setIndex}
        itemWidth={blocks.length === 1 ? width - 16 : 0.94 * width - 20}
        drawn="neighbours"
        style={styles.carousel}
        renderItem={(block) => {
          const social = getLessonFilterFromCarouselItem(block.bloc) ?? undefined;
          const openList = () => dispatch(goToLessonList({ social }));
          return (
            <PressableArea onPress={openList} style={styles.slide}>
              <LessonListSection
                title={t(block.title)}
                lessons={block.lessons}
                mainColor={design.mainColor}
                onTitlePress={openList}
              />
            </PressableArea>
          );
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  // Three rows leave the foot of a slide empty: it counts towards the gap below.
  carousel: { minHeight: 238, marginBottom: -24 },
  slide: { flex: 1, paddingRight: 16 },
});
