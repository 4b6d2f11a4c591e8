import { type GapAnswers, getGapFromTag } from '@meridane/core/quizzes/gapFill';
import type { GapWord, QuestionRecord } from '@meridane/core/quizzes/records';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { OpacityTouchable } from '../../buttons/OpacityTouchable';
import { ELEVATION_STYLES } from '../../elevation/elevation';
import { Announcement } from '../../notices/Announcement';
import { Text } from '../../text/Text';
import { CARD_RADIUS, WORD_COLOR } from '../measures';
import { useGapName } from './GapFillText';

interface GapWordChooserProps {
  readonly question: QuestionRecord;
  readonly answers: GapAnswers;
  readonly selectedTag: string;
  readonly onItemPress: (word: GapWord) => void;
  readonly style?: StyleProp<ViewStyle>;
}

/** The words of the gap being filled. */
export function GapWordChooser({ question, answers, selectedTag, onItemPress, style }: GapWordChooserProps) {
  const name = useGapName(question)(selectedTag);
  const gap = getGapFromTag(question, selectedTag);
  if (!gap) return null;
  return (
    <View style={[styles.box, style]}>
      <Announcement isQuiet text={name} style={styles.title} />
      <View key={selectedTag} role="radiogroup" aria-label={name} style={styles.words}>
        {gap.choices?.map((choice) => (
          <GapWordButton
            key={choice.value}
            choice={choice}
            isSelected={answers.has(selectedTag) && answers.get(selectedTag) === choice.value}
            onPress={onItemPress}
          />
        ))}
      </View>
    </View>
  );
}

interface GapWordButtonProps {
  readonly choice: GapWord;
  readonly isSelected: boolean;
  readonly onPress: (word: GapWord) => void;
}

const GapWordButton = ({ choice, isSelected, onPress }: GapWordButtonProps) => (
  <OpacityTouchable
    accessibilityRole="radio"
    aria-checked={isSelected}
    onPress={() => onPress(choice)}
    hitSlop={5}
    style={[styles.word, isSelected && styles.chosen]}
  >
    <Text style={styles.label}>{choice.label}</Text>
  </OpacityTouchable>
);

const styles = StyleSheet.create({
  box: {
    width: '100%',
    maxWidth: 500,
    padding: 14,
    gap: 12,
    borderRadius: CARD_RADIUS,
    borderWidth: 2,
    borderStyle: 'dotted',
    borderColor: 'white',
  },
  title: { fontSize: 20, color: 'white', textAlign: 'center' },
  words: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 10 },
  word: {
    minHeight: 34,
    maxWidth: '100%',
    paddingHorizontal: 16,
    paddingVertical: 4,
    justifyContent: 'center',
    borderRadius: 18,
    backgroundColor: 'white',
    ...ELEVATION_STYLES.lvl2,
  },
  chosen: { opacity: 0.4 },
  label: { fontSize: 20, color: WORD_COLOR, textAlign: 'center' },
});
