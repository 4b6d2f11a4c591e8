import { selectAnswerImage } from '@meridane/core/quizzes/question';
import type { ChoiceRecord } from '@meridane/core/quizzes/records';
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { TEXT_COLOR } from '../design/colors';
import { CachedImage } from '../pictures/CachedImage';
import { Text } from '../text/Text';

interface AnswerPictureProps
  extends Pick<ComponentProps<typeof CachedImage>, 'resizeMode' | 'accessibilityLabel' | 'style'> {
  readonly answer: Pick<ChoiceRecord, 'name' | 'icons'>;
}

/** An answer that is a picture. Where that is not to be had, its name tells it from the others. */
export const AnswerPicture = ({ answer, ...props }: AnswerPictureProps) => (
  <CachedImage
    {...props}
    url={selectAnswerImage(answer)}
    substitute={
      !!answer.name && (
        <View style={styles.place}>
          <Text numberOfLines={6} style={styles.name}>
            {answer.name}
          </Text>
        </View>
      )
    }
  />
);

const styles = StyleSheet.create({
  place: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', padding: 8 },
  name: { fontSize: 15, fontWeight: 'bold', textAlign: 'center', color: TEXT_COLOR },
});
