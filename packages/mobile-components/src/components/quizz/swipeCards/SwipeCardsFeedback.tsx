import { selectAnswerImage } from '@meridane/core/quizzes/question';
import type { SwipeCard } from '@meridane/core/quizzes/records';
import { StyleSheet, View } from 'react-native';
import { TEXT_COLOR } from '../../design/colors';
import { Text } from '../../text/Text';
import { AnswerPicture } from '../AnswerPicture';
import { FeedbackBody } from '../feedback/FeedbackBody';
import { FeedbackCard } from '../feedback/FeedbackCard';
import type { FeedbackProps } from '../questionType';
import { DOWN, UP } from './DeckCard';

/** Each card under the answer that it belongs to. */
export function SwipeCardsFeedback(props: FeedbackProps) {
  const { swipeCards } = props.question;
  const cards = (swipeCards?.cards ?? []).map((card, position) => ({ card, position }));
  return (
    <FeedbackCard {...props}>
      <FeedbackBody {...props} hideTitle>
        <View style={styles.columns}>
          {[UP, DOWN].map((side) => (
            <View key={side} style={styles.column}>
              <Text style={[styles.text, styles.label]}>{swipeCards?.choices?.[side]?.label}</Text>
              {cards.map(
                ({ card, position }) => card.choice === side && <Entry key={position} card={card} />,
              )}
            </View>
          ))}
        </View>
      </FeedbackBody>
    </FeedbackCard>
  );
}

const Entry = ({ card }: { readonly card: SwipeCard }) =>
  selectAnswerImage(card) ? (
    <AnswerPicture answer={card} resizeMode="contain" accessibilityLabel={card.name} style={styles.picture} />
  ) : (
    <Text style={styles.text}>{`- ${card.name ?? ''}`}</Text>
  );

const styles = StyleSheet.create({
  columns: { flexDirection: 'row', gap: 12 },
  column: { flex: 1, gap: 10 },
  text: { fontSize: 15, color: TEXT_COLOR, textAlign: 'center' },
  label: { fontWeight: 'bold' },
  picture: { width: 100, height: 100, alignSelf: 'center' },
});
