import { getMainContentWidth } from '@meridane/core/context/layout';
import type { Design } from '@meridane/core/design/records';
import type { SwipeCard as CardRecord } from '@meridane/core/quizzes/records';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  clamp,
  interpolateColor,
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { ActionButton } from '../../buttons/ActionButton';
import { timed } from '../../drawings/progress';
import { ELEVATION_STYLES } from '../../elevation/elevation';
import { useAppSelector } from '../../state/hooks';
import { SquareArea } from '../imageMap/SquareArea';
import { BOTTOM_STRIP_HEIGHT } from '../measures';
import type { InputProps } from '../questionType';
import { CardDeckSwiper, type Deck } from './CardDeckSwiper';
import { type Direction, DOWN, UP } from './DeckCard';
import { SwipeBackground } from './drawings';
import { SwipeCard } from './SwipeCard';
import { hasRoomBeside, type Room, SwipeCardsTutorial } from './SwipeCardsTutorial';

/** Each card goes up to the first answer or down to the second; the last one ends the question. */
export function SwipeCardsInput({
  question,
  design,
  onChoiceSelected,
  selectedChoices,
  isActiveIndex,
  hasBottomBar,
}: InputProps) {
  const needsTutorial = useAppSelector((state) => !state.appContextNatif.tutoSwipcards);
  const [side] = useState(() => clamp(0.56 * getMainContentWidth(), 190, 280));
  const [room, setRoom] = useState<Room>();
  const deck = useRef<Deck>(null);
  const flash = useSharedValue(0);
  const verdictColor = useSharedValue(design.mainColor);
  const ground = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(flash.get(), [0, 1], ['#EBEBEB', verdictColor.get()]),
  }));

  if (!question.swipeCards) return null;
  const cards = question.swipeCards.cards ?? [];
  const sides = question.swipeCards.choices ?? [];

  const answer = (card: CardRecord, directions: readonly Direction[]) => {
    verdictColor.set(card.choice === directions[directions.length - 1] ? '#65df5f' : '#f25234');
    // The flash is the card's verdict: it stays where the phone asks for less motion.
    flash.set(withSequence(ReduceMotion.Never, withTiming(1, timed(400)), withTiming(0, timed(400))));
    if (directions.length < cards.length) return;
    onChoiceSelected(
      directions.map((value) => ({ value })),
      { withValidation: true },
    );
  };

  return (
    <Animated.View style={[styles.input, hasBottomBar && styles.aboveBar, ground]}>
      <SwipeBackground />
      <View
        onLayout={({ nativeEvent: { layout } }) => setRoom(layout)}
        style={[styles.room, room && hasRoomBeside(room) && styles.wide]}
      >
        {isActiveIndex && needsTutorial && room && (
          <SwipeCardsTutorial room={room} mainColor={design.mainColor} />
        )}
        <View style={styles.table}>
          <SwipeAnswerButton
            label={sides[UP]?.label}
            design={design}
            onPress={() => deck.current?.swipe(UP)}
          />
          <SquareArea style={styles.deck}>
            {(room) => (
              <CardDeckSwiper
                ref={deck}
                cards={cards}
                side={Math.min(side, room)}
                alreadySent={selectedChoices.map(({ value }) => (value === UP ? UP : DOWN))}
                renderCard={(card) => <SwipeCard card={card} />}
                onSwiped={answer}
              />
            )}
          </SquareArea>
          <SwipeAnswerButton
            label={sides[DOWN]?.label}
            design={design}
            onPress={() => deck.current?.swipe(DOWN)}
          />
        </View>
      </View>
    </Animated.View>
  );
}

interface SwipeAnswerButtonProps {
  readonly label: string | undefined;
  readonly design: Design;
  readonly onPress: () => void;
}

const SwipeAnswerButton = ({ label, design, onPress }: SwipeAnswerButtonProps) => (
  <ActionButton
    text={label}
    textNbOfLines={0}
    bgColor={design.mainColor}
    textColor={design.mainColorText}
    btnStyle={styles.button}
    textStyle={styles.label}
    onPress={() => onPress()}
  />
);

const styles = StyleSheet.create({
  input: { flex: 1, overflow: 'hidden' },
  room: { flex: 1, alignItems: 'flex-start' },
  wide: { flexDirection: 'row', alignItems: 'center' },
  aboveBar: { paddingBottom: BOTTOM_STRIP_HEIGHT },
  table: {
    flex: 1,
    alignSelf: 'stretch',
    padding: 12,
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  deck: { alignSelf: 'stretch', marginVertical: 8 },
  button: {
    width: '100%',
    maxWidth: 300,
    height: 'auto',
    minHeight: 50,
    paddingVertical: 6,
    borderRadius: 50,
    ...ELEVATION_STYLES.lvl3,
  },
  label: { fontSize: 17, lineHeight: 20, letterSpacing: -0.25, fontWeight: 'bold' },
});
