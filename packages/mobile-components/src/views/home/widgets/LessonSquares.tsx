import { getLessonActivity, getLessonsActivities } from '@meridane/core/lessons/activity';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { LessonSquareItem } from '../../../components/lessons/LessonSquareItem';
import { getMaxNbrOfItems, ITEM_WIDTH } from '../../../components/lessons/square';
import { useAppSelector } from '../../../components/state/hooks';

export const SQUARE_GAP = 12;

export const squaresIn = (width: number): number => getMaxNbrOfItems({ width, marginBetween: SQUARE_GAP });

/** Lets a title's link end with the last card; over a single card the title keeps the room of two. */
export const titleWidthOver = (squares: number): number =>
  (ITEM_WIDTH + SQUARE_GAP) * Math.max(2, squares) - SQUARE_GAP;

interface LessonSquaresProps {
  readonly lessons: readonly JoinedLesson[];
  readonly mainColor: string;
}

/** The cards of a row that their owner lays out. */
export function LessonSquares({ lessons, mainColor }: LessonSquaresProps) {
  const activities = useAppSelector(getLessonsActivities);
  return lessons.map((lesson) => (
    <LessonSquareItem
      key={lesson._id}
      lesson={lesson}
      lessonActivity={getLessonActivity(activities, lesson._id)}
      mainColor={mainColor}
    />
  ));
}
