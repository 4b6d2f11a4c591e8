/*
 * Builds the medals the app ships with and lists them by rule type. Each entry joins an emblem, a
 * set of three colours and a figure for the ribbon, and yields two components without props. Both
 * run the same drawing and differ in the function each colour goes through: one returns it as it
 * is, the other is `greyed`. They are made once, while the module loads, so a badge keeps its
 * component type from render to render.
 */
import { greyed } from '@meridane/core/design/mixing';
import type { ComponentType } from 'react';
import { Circle, Path, Svg, Text } from 'react-native-svg';
import { paint } from '../avatars/levels/parts';
import { FONT } from '../text/font';
import { EMBLEMS, type Emblem, star } from './emblems';

/** The colours of a medal tell what it is for. */
const METALS = {
  learning: { rim: paint.teal, ground: '#def6f6', ribbon: paint.tealDeep },
  points: { rim: '#7b6fd6', ground: '#e8eafb', ribbon: '#453a96' },
  habit: { rim: '#4caf6a', ground: '#d5efcb', ribbon: '#23683a' },
  battle: { rim: paint.orange, ground: '#ffe9d2', ribbon: '#b5431f' },
  perfect: { rim: paint.gold, ground: '#fff0c4', ribbon: '#a8650a' },
} as const;

interface Medal {
  readonly emblem: Emblem;
  readonly metal: keyof typeof METALS;
  /** On the ribbon. */
  readonly figure: string;
}

/**
 * Sixteen points around 100, 92, the centre of the ground's circle. The outer radius of 84 and
 * half the stroke of 10 make 89, so the rim spans 11 to 189 across and stays on the sheet of 200.
 */
const RIM = star(16, 84, 75, 92);

/**
 * Later shapes cover earlier ones, so the order counts: rim, ground, emblem, ribbon, figure. The
 * white of the ground's edge and of the figure doesn't pass through `tone` and is the same on both
 * versions. The path serves as the React key, so no two shapes of one emblem may share a path.
 */
function MedalDrawing({ medal, tone }: { readonly medal: Medal; readonly tone: (color: string) => string }) {
  const { rim, ground, ribbon } = METALS[medal.metal];
  const round = { strokeLinecap: 'round', strokeLinejoin: 'round' } as const;
  return (
    <Svg viewBox="0 0 200 200" width="100%" height="100%">
      <Path d={RIM} fill={tone(rim)} stroke={tone(rim)} strokeWidth={10} {...round} />
      <Circle cx={100} cy={92} r={62} fill={tone(ground)} stroke="white" strokeWidth={5} />
      {medal.emblem.map(([path, color, width]) =>
        width ? (
          <Path key={path} d={path} fill="none" stroke={tone(color)} strokeWidth={width} {...round} />
        ) : (
          <Path key={path} d={path} fill={tone(color)} />
        ),
      )}
      <Path d="M24 156h152l-11 17 11 17H24l11-17z" fill={tone(ribbon)} opacity={0.75} />
      <Path d="M48 144h104v38H48z" fill={tone(ribbon)} stroke={tone(ribbon)} strokeWidth={4} {...round} />
      <Text
        x={100}
        y={173}
        fontFamily={FONT.fontFamily}
        fontSize={28}
        fontWeight="bold"
        textAnchor="middle"
        fill="white"
      >
        {medal.figure}
      </Text>
    </Svg>
  );
}

/** Each fills its parent. */
interface BadgePictures {
  readonly active: ComponentType;
  readonly inactive: ComponentType;
}

/**
 * To be called outside rendering: each call makes new component types, and React would unmount and
 * rebuild a drawing whose type changed.
 */
function medal(emblem: Emblem, metal: Medal['metal'], figure: string): BadgePictures {
  const own = { emblem, metal, figure };
  return {
    active: () => <MedalDrawing medal={own} tone={(color) => color} />,
    inactive: () => <MedalDrawing medal={own} tone={greyed} />,
  };
}

/**
 * Stands under two keys of the table, so both rule types show the same picture.
 */
const suggestions = medal(EMBLEMS.question, 'learning', '5');

/** The app's own pictures, by the type of a badge's rule. */
export const badges: Readonly<Partial<Record<string, BadgePictures>>> = {
  lessonFinishedCount: medal(EMBLEMS.book, 'learning', '1'),
  lessonFinishedCount5: medal(EMBLEMS.passedBook, 'learning', '5'),
  pointsWon1000: medal(EMBLEMS.coin, 'points', '1000'),
  pointsWon50000: medal(EMBLEMS.gem, 'points', '50000'),
  regularityDay: medal(EMBLEMS.sun, 'habit', '1'),
  regularityWeek: medal(EMBLEMS.week, 'habit', '7'),
  memoryMaster: medal(EMBLEMS.bulb, 'learning', '50'),
  battleWonStreak3: medal(EMBLEMS.flame, 'battle', '×3'),
  battleWonStreak10: medal(EMBLEMS.crown, 'battle', '×10'),
  battleWonCount5: medal(EMBLEMS.cup, 'battle', '5'),
  battleLostStreak5: medal(EMBLEMS.rain, 'battle', '×5'),
  battlePerfect: medal(EMBLEMS.target, 'perfect', '1'),
  battlePerfectCount3: medal(EMBLEMS.hit, 'perfect', '3'),
  battlePerfectStreak3: medal(EMBLEMS.bolt, 'perfect', '×3'),
  battlePerfectStreak5: medal(EMBLEMS.stars, 'perfect', '×5'),
  dailyBattleStreak3: medal(EMBLEMS.battleDays, 'habit', '×3'),
  battleDifferentOpponent15: medal(EMBLEMS.people, 'battle', '15'),
  fiveQuestionPublished: suggestions,
  quizzSuggestionCount5: suggestions,
  battleDraw: medal(EMBLEMS.scales, 'battle', '='),
  battleFinishedCount5: medal(EMBLEMS.flag, 'battle', '5'),
};
