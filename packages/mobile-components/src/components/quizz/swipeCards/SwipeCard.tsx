import { selectAnswerImage } from '@meridane/core/quizzes/question';
import type { SwipeCard as CardRecord } from '@meridane/core/quizzes/records';
import { StyleSheet, View } from 'react-native';
import { EMPTY_COLOR, TEXT_COLOR } from '../../design/colors';
import { ELEVATION_STYLES } from '../../elevation/elevation';
import { CachedImage } from '../../pictures/CachedImage';
import { Text } from '../../text/Text';

export function SwipeCard({ card }: { readonly card: CardRecord }) {
  const picture = card.contentType === 'image' && selectAnswerImage(card);
  return (
    <View style={styles.card}>
      {picture ? (
        <CachedImage
          url={picture}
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
}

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
