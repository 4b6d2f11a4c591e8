import { selectAnswerImage } from '@meridane/core/quizzes/question';
import type { SwipeCard as CardRecord } from '@meridane/core/quizzes/records';
import { StyleSheet, View } from 'react-native';
import { EMPTY_COLOR, TEXT_COLOR } from '../../design/colors';
import { ELEVATION_STYLES } from '../../elevation/elevation';
import { Text } from '../../text/Text';
import { AnswerPicture } from '../AnswerPicture';

export const SwipeCard = ({ card }: { readonly card: CardRecord }) => (
  <View style={styles.card}>
    {card.contentType === 'image' && selectAnswerImage(card) ? (
      <AnswerPicture
        answer={card}
        resizeMode="contain"
        accessibilityLabel={card.name}
        style={styles.picture}
      />
    ) : (
      <Text adjustsFontSizeToFit style={styles.name}>
        {card.name}
      </Text>
    )}
  </View>
);

const styles = StyleSheet.create({
  card: {
    flex: 1,
    justifyContent: 'center',
    borderRadius: 4,
    backgroundColor: 'white',
    ...ELEVATION_STYLES.lvl3,
  },
  // A mouse would drag the picture itself.
  picture: { flex: 1, pointerEvents: 'none', borderRadius: 4, backgroundColor: EMPTY_COLOR },
  name: {
    flexShrink: 1,
    margin: 12,
    overflow: 'hidden',
    fontSize: 16,
    lineHeight: 21,
    color: TEXT_COLOR,
    textAlign: 'center',
  },
});
