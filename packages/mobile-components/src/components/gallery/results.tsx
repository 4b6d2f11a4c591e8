/*
 * Shows results, rankings, badges, a radar chart and tabs with made-up figures. The helpers run,
 * inBlock and radar turn one or two numbers into complete props, so that a state can be described
 * in a single line.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { CategoryBadgeDrawing } from '../badges/CategoryBadgeDrawing';
import { DiagnosticRadarChart } from '../diagnostic/DiagnosticRadarChart';
import { RankingExcerpt } from '../ranking/RankingExcerpt';
import { ScoreboardRow } from '../ranking/ScoreboardRow';
import { LessonRating } from '../results/LessonRating';
import { NotionsAndPoints } from '../results/NotionsAndPoints';
import { PointsWonScoreArea } from '../results/PointsWonScoreArea';
import { ResultBlock } from '../results/ResultBlock';
import type { RunProps } from '../results/runProps';
import { PageTabs } from '../tabs/PageTabs';
import { Text } from '../text/Text';
import type { Family } from './family';

/**
 * The scores fall by 15 from 120 to 60, so the list is already in order of rank. The last name is
 * also the user id given to ScoreboardRow, which makes the fifth row the learner's own.
 */
const RANKING = ['Ada', 'Bruno', 'Chiara', 'Dmitri', 'elif@orlanta.example'].map((userName, index) => ({
  _userId: userName,
  userName,
  score: 120 - index * 15,
}));

/**
 * The score follows from the percentage: 100 gives 40 points and 0 gives none.
 */
const run = (achieved: number): RunProps => ({
  lesson: { _id: 'lesson', useExternalResults: true },
  lessonActive: { _lessonId: 'lesson', achieved, score: achieved * 0.4 },
});

/**
 * The width is fixed and the height is chosen per sample, so the content has to fit the room it is
 * given.
 */
const inBlock = (height: number, content: ReactNode) => (
  <ResultBlock style={{ width: 320, height }}>{content}</ResultBlock>
);

/**
 * One long word and one name with a comma are among them, to try how the labels of the chart are
 * laid out.
 */
const THEMES = ['Listening', 'Kundenzufriedenheitsumfrage', 'Team work, leadership', 'Closing', 'Stock'];

/**
 * The first number picks the axes, at most two, and the second the themes, at most five. slice
 * simply stops at the end of the list, so a larger number adds nothing.
 */
function radar(axes: number, count: number) {
  const themesData = THEMES.slice(0, count).map((name) => ({ _id: name, name }));
  // The formula keeps the values between 0.4 and 1 and the two axes apart. Axis 0 gets 1, 0.8,
  // 0.6, 0.4 and 1 for the five themes; axis 1 starts two steps further on with 0.6, 0.4, 1, 0.8
  // and 0.6. Each x is the _id of a theme, which ties the point to themesData.
  const graphData = [0, 1].slice(0, axes).map((axis) => ({
    axeId: String(axis),
    axeData: themesData.map(({ _id }, theme) => ({ x: _id, y: 1 - ((theme + 2 * axis) % 4) / 5 })),
  }));
  // The first theme is selected from the start, so there has to be at least one, even in the
  // sample without an axis.
  return (
    <DiagnosticRadarChart
      {...{ graphData, themesData }}
      width={356}
      height={244}
      selectedTheme={themesData[0]}
      onTooltipPress={() => undefined}
    />
  );
}

export const results: Family = {
  title: 'Results, rankings and tabs',
  // The ranking excerpt gets all five entries in a block 140 high, and so has to make a choice of
  // its own.
  controls: (design) => ({
    ScoreboardRow: {
      'medals, and the learner last': (
        <View style={{ width: 320 }}>
          {RANKING.map((entry, index) => (
            <ScoreboardRow
              key={entry._userId}
              scoreBoard={entry}
              user={{ _id: 'elif@orlanta.example' }}
              {...{ design, index }}
            />
          ))}
        </View>
      ),
    },
    RankingExcerpt: { 'room for three': inBlock(140, <RankingExcerpt ranking={RANKING} margin={12} />) },
    PointsWonScoreArea: {
      'with a level': (
        <PointsWonScoreArea {...run(100)} avatar={{ _id: 'a', points: 0, name: 'Egg' }} size={90} />
      ),
    },
    NotionsAndPoints: {
      succeeded: inBlock(120, <NotionsAndPoints {...run(100)} />),
      failed: inBlock(120, <NotionsAndPoints {...run(0)} />),
    },
    LessonRating: { succeeded: inBlock(90, <LessonRating {...run(100)} starSize={35} />) },
    CategoryBadgeDrawing: { 'size 90': <CategoryBadgeDrawing name="Garden" size={90} /> },
    DiagnosticRadarChart: {
      'two axes': radar(2, 5),
      'two themes': radar(1, 2),
      'one theme': radar(1, 1),
      'no axis': radar(0, 3),
    },
    PageTabs: {
      three: inBlock(
        140,
        <PageTabs
          tabs={['One', 'Two', 'Three'].map((key) => ({ key, title: key, content: <Text>{key}</Text> }))}
        />,
      ),
    },
  }),
};
