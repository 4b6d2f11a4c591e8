import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DeckCard, type Direction } from './DeckCard';

export interface Deck {
  /** Sends the top card away as a swipe does. */
  readonly swipe: (direction: Direction) => void;
}

interface CardDeckSwiperProps<T> {
  readonly ref?: Ref<Deck>;
  readonly cards: readonly T[];
  /** Of a card's square. */
  readonly side: number;
  readonly renderCard: (card: T) => ReactNode;
  /** How the first cards were sent before. */
  readonly alreadySent: readonly Direction[];
  /** Once for each card, in their order, with the directions of all that are sent by now. */
  readonly onSwiped: (card: T, directions: readonly Direction[]) => void;
}

/** A card that is flying away counts among them. */
const STACK_SIZE = 3;

/** A stack of cards that are sent up or down one by one. */
export function CardDeckSwiper<T>({
  ref,
  cards,
  side,
  renderCard,
  alreadySent,
  onSwiped,
}: CardDeckSwiperProps<T>) {
  const [sent, setSent] = useState(alreadySent);
  const [gone, setGone] = useState(alreadySent.length);
  // Presses may come faster than the deck is drawn.
  const latest = useRef(sent);

  const send = (position: number, direction: Direction) => {
    if (position !== latest.current.length || position >= cards.length) return;
    latest.current = [...latest.current, direction];
    setSent(latest.current);
    onSwiped(cards[position], latest.current);
  };
  useImperativeHandle(ref, () => ({ swipe: (direction) => send(latest.current.length, direction) }));

  const first = Math.max(gone, sent.length - 1);
  const stack = cards
    .slice(first, first + STACK_SIZE)
    .map((card, offset) => ({ card, position: first + offset }));
  return (
    <View aria-live="polite" style={[styles.deck, { width: side, height: side }]}>
      {stack.reverse().map(({ card, position }) => (
        <DeckCard
          key={position}
          depth={position - sent.length}
          sentTo={sent[position]}
          side={side}
          onSwiped={(direction) => send(position, direction)}
          onGone={() => setGone(position + 1)}
        >
          {renderCard(card)}
        </DeckCard>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ deck: { alignSelf: 'center' } });
