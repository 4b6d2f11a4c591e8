import type { FlashCard as Card } from '@meridane/core/lessons/records';
import { useCallback, useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { FlipCard } from '../../../components/cards/FlipCard';
import { TurnedAway } from '../../../components/layout/TurnedAway';
import { resetCardsNotion, setCardStatus, setToggleCards } from '../cardRegistry';
import type { PageProps } from '../pageProps';
import { FlashCardFace } from './FlashCardFace';

interface FlashCardProps extends Pick<PageProps, 'design' | 'isActive'> {
  readonly card: Card;
  readonly notionId: string | undefined;
  readonly cardIdx: number;
}

/** Starts with its question up. It stands in the registry for as long as it is shown. */
export function FlashCard({ notionId, cardIdx, ...face }: FlashCardProps) {
  const [isFlipped, setFlipped] = useState(false);
  const flip = useCallback(() => {
    setFlipped((was) => !was);
    setCardStatus({ notionId, cardIdx, data: true });
  }, [notionId, cardIdx]);

  useEffect(() => {
    setCardStatus({ notionId, cardIdx, data: false });
    setToggleCards({ notionId, cardIdx, data: flip });
    return () => resetCardsNotion(notionId);
  }, [notionId, cardIdx, flip]);

  const side = (isBack: boolean) => (
    <TurnedAway when={isBack !== isFlipped}>
      <FlashCardFace {...face} isBack={isBack} onPress={flip} />
    </TurnedAway>
  );
  return (
    <FlipCard
      front={side(false)}
      back={side(true)}
      isFlipped={isFlipped}
      duration={255}
      style={styles.card}
    />
  );
}

const styles = StyleSheet.create({ card: { flex: 1 } });
