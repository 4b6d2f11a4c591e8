/*
 * Shows lessons as a row of cards beneath tabs, where each tab stands for one block of lessons.
 * The outer component reads lessons, blocks and loading state from the store; the inner one keeps
 * the tab that was pressed and derives all else from it at each render. The chosen tab decides
 * both the cards and the filter of the list behind the title's link. Without tabs the widget
 * vanishes, except during loading, when placeholders fill the row.
 */
import type { LessonCarouselBloc } from '@meridane/core/design/records';
import { getWidgetCarouselBlocList } from '@meridane/core/design/switches';
import { getLessonsActivities } from '@meridane/core/lessons/activity';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import {
  getLessonFilterFromCarouselItem,
  getLessonsByBlockCarouselType,
  getOrderedLessonCarouselTabs,
} from '@meridane/core/lessons/lists/carousel';
import { getVisibleLessons } from '@meridane/core/lessons/selectors';
import { isLessonTabsViewerLoading } from '@meridane/core/widgets/selectors';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { createNumberArray } from '../../../components/cards/grid';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { LessonSquareItemLoader } from '../../../components/lessons/LessonSquareItemLoader';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { ITEM_HEIGHT, UnderlinedTab } from '../../../components/tracks/UnderlinedTab';
import { goToLessonList } from '../../../navigation/actions';
import { LessonSquares, SQUARE_GAP, squaresIn, titleWidthOver } from './LessonSquares';
import { WidgetTitle } from './WidgetTitle';
import type { WideWidgetProps } from './widget';

/**
 * Stands in where the state has no list of blocks, so that the viewer gets an array in any case,
 * and the same one at each render.
 */
const NO_BLOCS: readonly LessonCarouselBloc[] = [];

/** The blocks of lessons that the design names, on a large screen. */
export function LessonTabsViewerWidget({ design, ...place }: WideWidgetProps) {
  // All visible lessons are passed on, as the choice among them depends on a tab that only the
  // viewer knows.
  const lessons = useAppSelector(getVisibleLessons);
  const blocs = useAppSelector(getWidgetCarouselBlocList) ?? NO_BLOCS;
  const isLoading = useAppSelector(isLessonTabsViewerLoading);
  return (
    <LessonTabsViewer
      {...place}
      lessons={lessons}
      availablesCarouselItems={blocs}
      isLoading={isLoading}
      mainColor={design.mainColor}
    />
  );
}

/**
 * Of the design only the main colour is needed, so that takes its place among the props.
 */
interface LessonTabsViewerProps extends Omit<WideWidgetProps, 'design'> {
  readonly lessons: readonly JoinedLesson[];
  readonly availablesCarouselItems: readonly LessonCarouselBloc[];
  readonly isLoading: boolean;
  readonly mainColor: string;
  /** As many as fit unless given. */
  readonly nbrOfItems?: number;
  /**
   * Leaves out the title's link even when there are cards to show.
   */
  readonly hideViewAll?: boolean;
}

function LessonTabsViewer({
  lessons,
  availablesCarouselItems,
  isLoading,
  mainColor,
  containerStyle,
  containerWidth,
  nbrOfItems,
  hideViewAll = false,
}: LessonTabsViewerProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const activities = useAppSelector(getLessonsActivities);
  // Undefined until a tab is pressed. It holds the wish of the user, not necessarily the tab on
  // show.
  const [picked, pick] = useState<LessonCarouselBloc>();
  const tabs = getOrderedLessonCarouselTabs(lessons, availablesCarouselItems);
  // Comes after all the hooks, whose number must not change between renders.
  if (!isLoading && tabs.length === 0) return null;

  // The number of cards at most, and of placeholders during loading. Since ?? is used, a given 0
  // counts as a number and does not fall back to the width.
  const slots = nbrOfItems ?? squaresIn(containerWidth);
  // Worked out at each render and not stored: if the picked tab disappears, the first one takes
  // over without an effect, and if it returns, it is selected again. With no tabs, which gets this
  // far only during loading, the outcome is undefined.
  const selected = picked && tabs.includes(picked) ? picked : tabs.at(0);
  // Cut after the block has been chosen and ordered, so these are the first lessons of that block.
  const shown = getLessonsByBlockCarouselType(lessons, activities, selected).slice(0, slots);
  // Follows the selected tab. A block without a filter of its own gives undefined in place of
  // null, and so no social filter.
  const seeAll = () =>
    dispatch(goToLessonList({ social: getLessonFilterFromCarouselItem(selected) ?? undefined }));
  // The title is narrowed to end with the last card only if there are cards; with none it keeps
  // the full width and has no link.
  return (
    <View testID="home.lessonTabs" style={containerStyle}>
      <WidgetTitle
        title={t('global-user:widgets.lesson.title')}
        barColor={mainColor}
        onSeeAll={shown.length > 0 && !hideViewAll ? seeAll : undefined}
        style={shown.length > 0 && { maxWidth: titleWidthOver(shown.length) }}
      />
      <View accessibilityRole="tablist" style={styles.tabs}>
        {tabs.map((tab) => (
          <UnderlinedTab
            key={tab}
            value={tab}
            label={t(`global-user:widgets.lessonTabsViewer.tabs.${tab}`)}
            isActive={tab === selected}
            mainColor={mainColor}
            onPress={pick}
          />
        ))}
      </View>
      <ScrollView
        horizontal
        bounces={false}
        showsHorizontalScrollIndicator={false}
        style={styles.scroller}
        contentContainerStyle={styles.squares}
      >
        {isLoading ? (
          createNumberArray(slots).map((slot) => <LessonSquareItemLoader key={slot} />)
        ) : (
          <LessonSquares lessons={shown} mainColor={mainColor} />
        )}
      </ScrollView>
    </View>
  );
}

/** The room that the cards' shadows need inside the scroller. */
const SHADOW = 6;

/**
 * The least height of the tab row keeps its place while there are no tabs yet, so the cards below
 * do not jump; with more tabs than fit, the row wraps and grows. The scroller's negative margin
 * cancels the padding inside it, which leaves the cards in line with the title.
 */
const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', flexWrap: 'wrap', minHeight: ITEM_HEIGHT, marginBottom: 12 },
  scroller: { margin: -SHADOW },
  squares: { gap: SQUARE_GAP, padding: SHADOW },
});
