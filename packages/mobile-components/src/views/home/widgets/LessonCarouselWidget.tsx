/*
 * Shows up to three blocks of lessons as slides of a carousel, each with its first few lessons and
 * a way to the full list. A selector cuts the short lists from the store, and the component drops
 * the empty ones. What remains is arranged by an order kept in state, which only grows while the
 * page is in view and is cleared on leaving it. The slide in view is part of the same state and
 * goes back to the first at that moment.
 */
import { haveSameEntries } from '@meridane/core/common/collection';
import { LESSON_CAROUSEL_BLOCLIST, type LessonCarouselBloc } from '@meridane/core/design/records';
import { getWidgetCarouselBlocList } from '@meridane/core/design/switches';
import { getLessonsActivities } from '@meridane/core/lessons/activity';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import {
  getLessonFilterFromCarouselItem,
  getLessonsByBlockCarouselType,
} from '@meridane/core/lessons/lists/carousel';
import { getVisibleLessons } from '@meridane/core/lessons/selectors';
import type { RootState } from '@meridane/core/state/rootState';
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

/**
 * The least height of the carousel is set for this many rows.
 */
const LESSONS_IN_BLOCK = 3;

/** Those of each block. Who held all lessons would keep a whole earlier list of them in memory, too. */
function getFirstLessons(state: RootState): readonly (readonly JoinedLesson[])[] {
  const allowed = getWidgetCarouselBlocList(state);
  // One list for each entry of BLOCKS, in the same positions, and an empty one for a block that
  // the design does not name or when it names none. The comparison below and the component both go
  // by position, so no entry may be left out here.
  return BLOCKS.map(({ bloc }) =>
    allowed?.includes(bloc)
      ? getLessonsByBlockCarouselType(getVisibleLessons(state), getLessonsActivities(state), bloc).slice(
          0,
          LESSONS_IN_BLOCK,
        )
      : [],
  );
}

/**
 * The selector builds new arrays at each call, so a comparison by reference would draw the
 * carousel again after each change of the store. Both sides have the length of BLOCKS, which is
 * why b[i] is there for each i.
 */
const haveSameLists = (a: readonly (readonly JoinedLesson[])[], b: readonly (readonly JoinedLesson[])[]) =>
  a.every((lessons, i) => haveSameEntries(lessons, b[i]));

/** The blocks of lessons that the design names, on a phone. */
export function LessonCarouselWidget({ design, containerStyle, containerWidth: width }: WideWidgetProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const lessonsOf = useAppSelector(getFirstLessons, haveSameLists);
  const navigation = useNavigation();
  const [index, setIndex] = useState(0);
  /** While somebody looks, a block that arrives stands behind those that are there: it would push them aside. */
  const [order, setOrder] = useState<readonly LessonCarouselBloc[]>([]);
  // Starts afresh on blur, when the page is being left, so that nobody sees the slides change
  // places. With the order emptied, the next render fills it again in the order of BLOCKS.
  useEffect(() => {
    const begin = () => {
      setIndex(0);
      setOrder([]);
    };
    // The listener's own unsubscribe function serves as the clean-up of the effect.
    return navigation.addListener('blur', begin);
  }, [navigation]);

  // The lists must be joined to their blocks before the filter, as positions no longer match after
  // it.
  const filled = BLOCKS.map((block, i) => ({ ...block, lessons: lessonsOf[i] })).filter(
    ({ lessons }) => lessons.length > 0,
  );
  const arrived = filled.map(({ bloc }) => bloc).filter((bloc) => !order.includes(bloc));
  // Setting state during render makes React run the component again at once, before its children.
  // It ends there, since the second run finds nothing new. If only MOST_VIEWED is shown and
  // FEATURED arrives, the order becomes MOST_VIEWED, FEATURED; after a blur it is FEATURED,
  // MOST_VIEWED.
  if (arrived.length > 0) setOrder([...order, ...arrived]);
  // A block that has run empty stays in the order but yields no slide. Should it fill again, it is
  // back in its old place.
  const blocks = order.flatMap((bloc) => filled.filter((block) => block.bloc === bloc));
  if (blocks.length === 0) return null;

  // A single slide takes nearly the whole width, while several leave room for the edge of a
  // neighbour: with a width of 390 that is 374 against 346.6.
  return (
    <View style={containerStyle}>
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
          // Used for the title and for the area around the rows alike: a screen reader reaches
          // only the title, so both must open the same list.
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
