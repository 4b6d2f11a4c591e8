/*
 * Shows the lesson cards, rows, status circles, grids, ratings and section titles against sample
 * lessons. Where a control looks different for each kind of lesson, one helper draws it for all
 * the named samples, so that a new sample appears under those controls at once. Small components
 * hold state where a press has to show an effect. The grid takes its width from the window, and
 * the same component serves for the loaded and the loading state.
 */
import { useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { createNumberArray } from '../cards/grid';
import { StarRating } from '../cards/StarRating';
import { MUTED_TEXT_COLOR } from '../design/colors';
import { LessonListItem } from '../lessons/LessonListItem';
import { LessonListSection } from '../lessons/LessonListSection';
import { LessonSquareGrid } from '../lessons/LessonSquareGrid';
import { LessonSquareItem } from '../lessons/LessonSquareItem';
import { LessonSquareItemLoader } from '../lessons/LessonSquareItemLoader';
import { LessonStatusCircle } from '../lessons/LessonStatusCircle';
import { SectionTitle } from '../text/SectionTitle';
import { Text } from '../text/Text';
import type { Family, States } from './family';
import { OpenedPage } from './OpenedPage';
import { ALL_LESSONS, LESSONS, MANY_LESSONS } from './samples';

const ROW = { width: 300 } as const;

/**
 * Taken from the samples, so the drawing functions below accept just what the samples hold and
 * follow them when they change.
 */
type Lesson = (typeof ALL_LESSONS)[number];

/**
 * Calls draw once for each named sample and keeps the sample's name as the state name. The result
 * is a plain object, so it can be spread next to hand-written states; one written after the spread
 * with the same name would replace it.
 */
const eachLesson = (draw: (lesson: Lesson) => States[string]): States =>
  Object.fromEntries(Object.entries(LESSONS).map(([state, lesson]) => [state, draw(lesson)]));

/**
 * StarRating gets its rating from outside, so without this state a press would leave the stars as
 * they were.
 */
function RatingField({ color }: { readonly color: string }) {
  const [rating, setRating] = useState(3);
  return <StarRating rating={rating} fullStarColor={color} onPress={setRating} />;
}

/**
 * Passes an onPress of its own to the card and shows the title of the lesson that the card hands
 * back. The title is undefined until the first press, which reads as 'none yet'.
 */
function OwnHandler({ mainColor }: { readonly mainColor: string }) {
  const [title, setTitle] = useState<string>();
  return (
    <View style={{ gap: 8, alignItems: 'center' }}>
      <LessonSquareItem
        lesson={LESSONS.new}
        mainColor={mainColor}
        onPress={(lesson) => setTitle(lesson.title)}
      />
      <Text style={{ fontSize: 13, color: MUTED_TEXT_COLOR }}>Handled: {title ?? 'none yet'}</Text>
    </View>
  );
}

interface GridProps {
  readonly mainColor: string;
  readonly isLoading?: boolean;
}

/**
 * Gives one width both to the grid's own reckoning and to its container, since the two have to
 * agree for the columns to fit.
 */
function Grid({ mainColor, isLoading }: GridProps) {
  const window = useWindowDimensions();
  // The window counts up to 1240, less 92: a window of 1400 gives 1148, one of 390 gives 298. The
  // hook renders again when the window changes, so the grid follows a resize or a turned screen.
  const width = Math.min(window.width, 1240) - 92;
  return (
    <LessonSquareGrid
      lessons={MANY_LESSONS}
      isLoading={isLoading}
      nbrOfLoadingLines={2}
      containerWidth={width}
      mainColor={mainColor}
      title="Featured capsules"
      containerStyle={{ width, height: 400 }}
    />
  );
}

export const lessons: Family = {
  title: 'Lessons',
  ground: 'white',
  // The loading grid is still given its lessons, so isLoading alone makes the difference between
  // the two grids. The fixed ratings are multiples of 1.75, to show stars that are partly filled:
  // 2 gives 3.5. The rating is also the state name, and a whole number such as 0 makes an integer
  // key, which JavaScript lists before the worded ones whatever the order written here.
  controls: ({ mainColor }) => ({
    LessonSquareItem: {
      ...eachLesson((lesson) => <LessonSquareItem lesson={lesson} mainColor={mainColor} />),
      loading: <LessonSquareItemLoader />,
      'with a handler of its own': <OwnHandler mainColor={mainColor} />,
    },
    LessonListItem: {
      ...eachLesson((lesson) => (
        <LessonListItem lesson={lesson} mainColor={mainColor} bottomBorder style={ROW} />
      )),
      'with its type': (
        <LessonListItem lesson={LESSONS.passed} mainColor={mainColor} showLessonType style={ROW} />
      ),
    },
    'navigation/actions': { 'after a press on a card': <OpenedPage /> },
    LessonStatusCircle: eachLesson((lesson) => (
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 10 }}>
        {[20, 26, 45, 90].map((size) => (
          <LessonStatusCircle key={size} lesson={lesson} mainColor={mainColor} size={size} />
        ))}
      </View>
    )),
    LessonListSection: {
      'with a title': (
        <LessonListSection
          lessons={ALL_LESSONS.slice(0, 3)}
          title="New capsules"
          additionalText="Chosen for you"
          mainColor={mainColor}
          style={ROW}
        />
      ),
    },
    LessonSquareGrid: { 'of 2,000 lessons': <Grid mainColor={mainColor} /> },
    'LessonSquareGrid while loading': { 'two lines': <Grid mainColor={mainColor} isLoading /> },
    StarRating: {
      'to be given': <RatingField color={mainColor} />,
      ...Object.fromEntries(
        createNumberArray(3).map((i) => [
          `${i * 1.75}`,
          <StarRating key={i} rating={i * 1.75} starSize={20} fullStarColor={mainColor} disabled />,
        ]),
      ),
    },
    SectionTitle: {
      plain: <SectionTitle title="New capsules" barColor={mainColor} />,
      'with a subtitle': <SectionTitle title="The garden" subtitle="through the year" barColor={mainColor} />,
      'with a text': <SectionTitle title="Tips" additionalText="Discover in video" barColor={mainColor} />,
    },
  }),
};
