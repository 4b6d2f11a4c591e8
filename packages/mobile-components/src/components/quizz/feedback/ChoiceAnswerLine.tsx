import type { Design } from '@meridane/core/design/records';
import { selectAnswerImage } from '@meridane/core/quizzes/question';
import type { ChoiceRecord } from '@meridane/core/quizzes/records';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { EMPTY_COLOR } from '../../design/colors';
import { Text } from '../../text/Text';
import { AnswerPicture } from '../AnswerPicture';
import { GoodAnswerIcon, NeutralAnswerIcon } from '../pictures';

interface ChoiceContentProps {
  readonly choice: ChoiceRecord;
  readonly isImage?: boolean;
}

/** A choice as cards show it: its picture, or its name where it has none. */
export const ChoiceContent = ({ choice, isImage }: ChoiceContentProps) =>
  isImage && selectAnswerImage(choice) ? (
    <AnswerPicture answer={choice} accessibilityLabel={choice.name} style={styles.picture} />
  ) : (
    <Text style={styles.name}>{choice.name}</Text>
  );

interface ChoiceAnswerLineProps extends Partial<ChoiceContentProps> {
  readonly isNeutral: boolean;
  readonly design: Design;
  readonly style?: StyleProp<ViewStyle>;
}

/** A right choice, or the learner's own where there is no right one. */
export const ChoiceAnswerLine = ({ choice, isNeutral, isImage, design, style }: ChoiceAnswerLineProps) => (
  <View style={[styles.line, style]}>
    <View style={styles.icon}>
      {isNeutral ? <NeutralAnswerIcon fill={design.mainColor} /> : <GoodAnswerIcon />}
    </View>
    {choice && <ChoiceContent choice={choice} isImage={isImage} />}
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', maxWidth: '100%', paddingRight: 12 },
  icon: { paddingHorizontal: 12 },
  picture: { width: 100, height: 100, borderRadius: 5, backgroundColor: EMPTY_COLOR },
  name: { flexShrink: 1, fontSize: 15, color: 'black' },
});
