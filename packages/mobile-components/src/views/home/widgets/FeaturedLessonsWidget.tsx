/*
 * Shows a sideways scrolling row of lesson cards under a title, or nothing when there are no
 * lessons for it. The row is derived from the store by one selector, which joins the available and
 * the achieved private lessons and sorts the outcome. The widget then works out a single card
 * width from the window and hands it to each card.
 */
import { haveSameEntries } from '@meridane/core/common/collection';
import { isLargeScreen } from '@meridane/core/context/layout';
import { featuredLessons, sortedFeaturedLessons } from '@meridane/core/lessons/lists/featured';
import { getAchievedPrivateLessons, getAvailablePrivateLessons } from '@meridane/core/lessons/selectors';
import type { RootState } from '@meridane/core/state/rootState';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useWindowWidth } from '../../../components/layout/useWindowWidth';
import { useAppSelector } from '../../../components/state/hooks';
import { SectionTitle } from '../../../components/text/SectionTitle';
import { FeaturedLessonTile } from './FeaturedLessonTile';
import type { WidgetProps } from './widget';

/**
 * Reached at a window width of 460, as 460 / 2.3 = 200.
 */
const MAX_TILE_WIDTH = 200;

/**
 * Kept outside the component, so that each render passes the same function to the store hook.
 */
const getFeaturedRow = (state: RootState) =>
  sortedFeaturedLessons(featuredLessons(getAvailablePrivateLessons(state), getAchievedPrivateLessons(state)));

/** Up to five lessons to take next: the featured ones, and others where those are few. */
export function FeaturedLessonsWidget({ design, containerStyle }: WidgetProps) {
  const t = useTranslation();
  // Compared entry by entry: a newly built list with the same lessons in it does not draw the row
  // again.
  const lessons = useAppSelector(getFeaturedRow, haveSameEntries);
  // Dividing by 2.3 leaves part of a third card in view, a hint that the row scrolls. A window of
  // 390 gives cards of about 170, one of 800 stops at 200.
  const width = Math.min(MAX_TILE_WIDTH, useWindowWidth() / 2.3);
  const isLarge = useAppSelector(isLargeScreen);
  // Has to stay below the hooks, which React needs to run in the same order at each render.
  if (lessons.length === 0) return null;
  return (
    <View testID="home.featured" style={[styles.box, containerStyle]}>
      <SectionTitle
        title={t('global-user:lessonFeatured.title')}
        barColor={design.mainColor}
        titleStyle={isLarge && styles.largeTitle}
      />
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        snapToInterval={150}
        snapToAlignment="center"
        style={styles.scroller}
        contentContainerStyle={styles.tiles}
      >
        {lessons.map((lesson) => (
          <FeaturedLessonTile key={lesson._id} lesson={lesson} design={design} width={width} />
        ))}
      </ScrollView>
    </View>
  );
}

/** The room that the tiles' shadows need inside the scroller. */
const SHADOW = 4;

/**
 * The padding inside the scroller is taken back by its negative margins, so the first card still
 * lines up with the title: -4 + 4 = 0 on the left, and 8 + 4 = 12 above. At the right end
 * paddingRight wins over the general padding.
 */
const styles = StyleSheet.create({
  box: { height: 160, minHeight: 160 },
  largeTitle: { fontSize: 22 },
  scroller: { marginTop: 12 - SHADOW, marginLeft: -SHADOW, marginBottom: -SHADOW },
  tiles: { gap: 10, padding: SHADOW, paddingRight: 10 },
});
