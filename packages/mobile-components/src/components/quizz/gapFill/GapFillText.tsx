import { type GapAnswers, getOrderedGapsTag, getTextPieces } from '@meridane/core/quizzes/gapFill';
import type { GapWord, QuestionRecord } from '@meridane/core/quizzes/records';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { asCurrent } from '../../buttons/asCurrent';
import { Pressable } from '../../buttons/Pressable';
import { useTranslation } from '../../i18n/useTranslation';
import { Text } from '../../text/Text';
import { GOOD_COLOR, WORD_COLOR } from '../measures';

interface GapFillTextProps {
  readonly question: QuestionRecord;
  readonly answers: GapAnswers;
  readonly mainColor: string;
  /** The gap being filled. */
  readonly selectedTag?: string;
  readonly onItemPress?: (tag: string) => void;
  /** The gaps' words stand in the text, and nothing can be pressed. */
  readonly disabled?: boolean;
  readonly style?: StyleProp<ViewStyle>;
}

/** "Word 2", for the second gap of the text. */
export function useGapName(question: QuestionRecord): (tag: string) => string {
  const t = useTranslation();
  return (tag) =>
    `${t('global-user:lesson.chapter.quizz.gapfill.word')} ${getOrderedGapsTag(question).indexOf(tag) + 1}`;
}

/** A text as a flow of words and gaps. */
export function GapFillText({
  question,
  answers,
  mainColor,
  selectedTag,
  onItemPress,
  disabled,
  style,
}: GapFillTextProps) {
  const nameOf = useGapName(question);
  const word = [styles.word, disabled && styles.closer];
  const pieces = getTextPieces(question).map((piece, position) => ({ ...piece, position }));
  return (
    <View accessible={disabled} style={[styles.text, style]}>
      {pieces.map(({ position, ...piece }) => {
        if (piece.kind === 'word')
          return (
            <Text key={position} style={word}>
              {piece.text}
            </Text>
          );
        const { tag, gap } = piece;
        const choice = answers.has(tag)
          ? gap.choices?.find(({ value }) => value === answers.get(tag))
          : undefined;
        if (disabled)
          return (
            choice && (
              <Text key={position} style={[word, styles.good]}>
                {choice.label}
              </Text>
            )
          );
        return (
          <GapSlot
            key={position}
            tag={tag}
            name={nameOf(tag)}
            choice={choice}
            isSelected={tag === selectedTag}
            mainColor={mainColor}
            onPress={onItemPress}
          />
        );
      })}
    </View>
  );
}

interface GapSlotProps {
  readonly tag: string;
  readonly name: string;
  readonly choice?: GapWord;
  readonly isSelected: boolean;
  readonly mainColor: string;
  readonly onPress?: (tag: string) => void;
}

const GapSlot = ({ tag, name, choice, isSelected, mainColor, onPress }: GapSlotProps) => (
  <Pressable
    role="button"
    aria-label={choice ? `${name}: ${choice.label}` : name}
    {...asCurrent(isSelected, 'step')}
    onPress={() => onPress?.(tag)}
    style={[styles.slot, isSelected ? styles.framed : styles.underlined, { borderColor: mainColor }]}
  >
    {choice && <Text style={styles.chosen}>{choice.label}</Text>}
  </Pressable>
);

const styles = StyleSheet.create({
  text: {
    width: '100%',
    maxWidth: 500,
    alignSelf: 'center',
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
  },
  word: { margin: 2, fontSize: 20, lineHeight: 30, color: WORD_COLOR, textAlign: 'center' },
  closer: { lineHeight: 26 },
  good: { color: GOOD_COLOR },
  slot: {
    minWidth: 60,
    minHeight: 28,
    maxWidth: '100%',
    marginVertical: 2,
    marginHorizontal: 4,
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
  /** The padding takes the place of the frame, so that the words stay where they are. */
  underlined: { borderBottomWidth: 2, paddingTop: 2, paddingHorizontal: 4 },
  framed: { borderWidth: 2, borderStyle: 'dotted', borderRadius: 4, paddingHorizontal: 2 },
  chosen: { fontSize: 20, lineHeight: 24, color: WORD_COLOR },
});
