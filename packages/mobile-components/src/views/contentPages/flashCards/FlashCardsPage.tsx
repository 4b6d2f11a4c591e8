import { getNotionFlashCards } from '@meridane/core/lessons/content/notion';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../../components/buttons/Button';
import { MUTED_TEXT_COLOR } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { Announcement } from '../../../components/notices/Announcement';
import { turnUnturnedCard } from '../cardRegistry';
import type { PageProps } from '../pageProps';
import { FlashCard } from './FlashCard';

interface FlashCardsPageProps extends Pick<PageProps, 'notion' | 'design' | 'isActive'> {
  /** The button was pressed on the last card, after it had been turned. */
  readonly onEnd: () => void;
}

const FlashCardCounter = ({ index, count }: { readonly index: number; readonly count: number }) => (
  <Announcement isQuiet text={`${index + 1} / ${count}`} style={styles.counter} />
);

/** A deck of questions and answers, one card at a time. */
export function FlashCardsPage({ notion, design, isActive, onEnd }: FlashCardsPageProps) {
  const t = useTranslation();
  const [flashCardIdx, setFlashCardIdx] = useState(0);
  const [steps, setSteps] = useState(0);
  const cards = getNotionFlashCards(notion);
  const card = cards?.[flashCardIdx];
  if (!card) return null;

  const isLast = flashCardIdx >= cards.length - 1;
  const next = () => {
    setSteps(steps + 1);
    if (turnUnturnedCard(notion._id, flashCardIdx)) return;
    if (isLast) onEnd();
    else setFlashCardIdx(flashCardIdx + 1);
  };

  return (
    <View style={styles.page}>
      <View style={styles.column}>
        <FlashCard
          key={flashCardIdx}
          card={card}
          notionId={notion._id}
          cardIdx={flashCardIdx}
          design={design}
          isActive={isActive}
        />
        {cards.length > 1 && (
          <>
            <FlashCardCounter index={flashCardIdx} count={cards.length} />
            <Button
              label={t(`global-user:lesson.chapter.flashCards.button.${isLast ? 'next' : 'nextCard'}`)}
              textColor={design.mainColorText}
              bgColor={design.mainColor}
              purpose={steps}
              onPress={next}
              customStyle={styles.button}
            />
          </>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, width: '100%', alignItems: 'center', paddingHorizontal: 20, paddingVertical: 16 },
  column: { flex: 1, width: '100%', maxWidth: 450 },
  counter: { marginVertical: 12, fontSize: 14, color: MUTED_TEXT_COLOR, textAlign: 'center' },
  button: { width: '100%' },
});
