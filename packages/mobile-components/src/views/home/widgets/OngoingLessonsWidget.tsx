/*
 * Shows the first of the started lessons: as list rows on a phone, as a row of cards on a large
 * screen. Both forms share the texts, the cut list and the function that opens the full list. That
 * function exists only when there are enough lessons, and its absence turns off each way to the
 * list.
 */
import { isLargeScreen } from '@meridane/core/context/layout';
import { getAllOngoingLessons } from '@meridane/core/lessons/selectors';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { LessonListSection } from '../../../components/lessons/LessonListSection';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { goToLessonList } from '../../../navigation/actions';
import { LessonSquares, SQUARE_GAP, squaresIn, titleWidthOver } from './LessonSquares';
import { PressableArea } from './PressableArea';
import { WidgetTitle } from './WidgetTitle';
import type { WideWidgetProps } from './widget';

/** So many rows a phone shows; with more lessons than these the widget leads to their list. */
const ROWS = 2;

/** The lessons that the learner has started and not finished. */
export function OngoingLessonsWidget({
  design: { mainColor },
  containerStyle,
  containerWidth,
}: WideWidgetProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const lessons = useAppSelector(getAllOngoingLessons);
  const isLarge = useAppSelector(isLargeScreen);
  // With nothing started there is no title either, on any screen.
  if (lessons.length === 0) return null;

  // The width counts only on a large screen, where it tells how many cards fit side by side.
  const shown = lessons.slice(0, isLarge ? squaresIn(containerWidth) : ROWS);
  // Two lessons give undefined, three give a function. The limit is the same on a large screen, so
  // there the link can appear even when all three cards fit.
  const openList = lessons.length > ROWS ? () => dispatch(goToLessonList({ social: 'active' })) : undefined;
  // The count is that of all started lessons, not of those shown: with seven of them a phone says
  // seven over two rows.
  const titles = {
    title: t('global-user:home.lessonsActive_plural'),
    additionalText: t('global-user:onGoingLessons', { count: lessons.length }),
  };
  // The rows have a title and button of their own, so neither the pressable area nor the widget
  // title is needed here.
  if (!isLarge) {
    return (
      <LessonListSection
        {...titles}
        lessons={shown}
        mainColor={mainColor}
        hideExpandButton={!openList}
        onTitlePress={openList}
        style={containerStyle}
      />
    );
  }
  // The area and the title's link get the same function, as the area itself is hidden from screen
  // readers. The title ends with the last card that is shown.
  return (
    <PressableArea onPress={openList} style={containerStyle}>
      <WidgetTitle
        {...titles}
        barColor={mainColor}
        onSeeAll={openList}
        style={{ maxWidth: titleWidthOver(shown.length) }}
      />
      <View style={styles.squares}>
        <LessonSquares lessons={shown} mainColor={mainColor} />
      </View>
    </PressableArea>
  );
}

/**
 * The gap must be the one that squaresIn and titleWidthOver reckon with, or the cards would
 * overflow and the title would not end with them.
 */
const styles = StyleSheet.create({ squares: { flexDirection: 'row', gap: SQUARE_GAP } });
