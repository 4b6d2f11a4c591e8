import { largeScreen } from '@meridane/core/context/layout';
import type { Design } from '@meridane/core/design/records';
import type { ChoiceRecord } from '@meridane/core/quizzes/records';
import { memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { OpacityTouchable } from '../../buttons/OpacityTouchable';
import { EMPTY_COLOR } from '../../design/colors';
import { ELEVATION_STYLES } from '../../elevation/elevation';
import { CheckCircleIcon } from '../../icons/CheckCircleIcon';
import { Text } from '../../text/Text';
import { AnswerPicture } from '../AnswerPicture';
import { ChoiceMarkIcon } from '../pictures';
import { usePulse } from '../usePulse';

interface ChoiceItemProps {
  readonly choice: ChoiceRecord;
  /** From 0; it names a picture that has no name. */
  readonly position: number;
  readonly design: Design;
  readonly isMultiple: boolean;
  readonly isSelected: boolean;
  readonly onPress: (choice: ChoiceRecord) => void;
}

/** A pill has room for three lines: a name with more letters is set smaller, to be read to its end. */
const LONG_NAME = 80;

export const ChoiceTextItem = memo(function ChoiceTextItem(props: ChoiceItemProps) {
  const { choice, design, isMultiple, isSelected } = props;
  const { mainColor, mainColorText } = design;
  const look = isSelected
    ? [styles.selectedPill, { backgroundColor: mainColorText }]
    : [styles.outlined, { backgroundColor: mainColor, borderColor: mainColorText }];
  return (
    <Choosable {...props} style={[styles.pill, look]}>
      {isMultiple && isSelected && <CheckCircleIcon fill={mainColor} style={styles.circle} />}
      {isMultiple && !isSelected && (
        <View style={[styles.circle, styles.outlined, { borderColor: mainColorText }]} />
      )}
      <Text
        numberOfLines={3}
        style={[
          styles.name,
          (choice.name?.length ?? 0) > LONG_NAME && styles.longName,
          !isMultiple && styles.centred,
          { color: isSelected ? mainColor : mainColorText },
        ]}
      >
        {choice.name}
      </Text>
    </Choosable>
  );
});

export const ChoiceImageItem = memo(function ChoiceImageItem(props: ChoiceItemProps) {
  const { choice, design, isMultiple, isSelected } = props;
  return (
    <Choosable {...props} boxStyle={styles.tileBox} style={styles.tile}>
      <AnswerPicture answer={choice} style={styles.picture} />
      {isSelected && <View style={[styles.tint, { backgroundColor: design.mainColor }]} />}
      <ChoiceMarkIcon
        isRound={!isMultiple}
        isSelected={isSelected}
        fill={design.mainColor}
        style={styles.mark}
      />
    </Choosable>
  );
});

interface ChoosableProps extends ChoiceItemProps {
  readonly boxStyle?: StyleProp<ViewStyle>;
  readonly style: StyleProp<ViewStyle>;
  readonly children: ReactNode;
}

/** A radio button or a check box that pulses when it is chosen. */
function Choosable({
  choice,
  position,
  isMultiple,
  isSelected,
  onPress,
  boxStyle,
  style,
  children,
}: ChoosableProps) {
  const pulse = usePulse(isSelected, 600);
  const pulsing = useAnimatedStyle(() => ({ transform: [{ scale: 1 + 0.05 * pulse.get() }] }));
  return (
    <Animated.View style={[boxStyle, pulsing]}>
      <OpacityTouchable
        accessibilityRole={isMultiple ? 'checkbox' : 'radio'}
        accessibilityLabel={choice.name || `${position + 1}`}
        aria-checked={isSelected}
        activeOpacity={0.8}
        onPress={() => onPress(choice)}
        style={style}
      >
        {children}
      </OpacityTouchable>
    </Animated.View>
  );
}

const TILE_SPACE = largeScreen() ? 15 : 6;
const MARK_INSET = largeScreen() ? 18 : 12;

const styles = StyleSheet.create({
  pill: {
    height: 60,
    borderRadius: 30,
    paddingHorizontal: 14,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
  },
  outlined: { borderWidth: 2 },
  /** The padding takes the place of the border, so that the text stays where it is. */
  selectedPill: { paddingHorizontal: 16, ...ELEVATION_STYLES.lvl3 },
  circle: { width: 28, height: 28, borderRadius: 14 },
  // Without a least width, a browser gives a long word the room that it asks for.
  name: { flex: 1, minWidth: 0, fontSize: 15, lineHeight: 18, fontWeight: 'bold' },
  longName: { fontSize: 13, lineHeight: 16 },
  centred: { textAlign: 'center' },
  tileBox: { width: '50%', maxWidth: 310 },
  tile: { padding: TILE_SPACE },
  picture: { width: '100%', aspectRatio: 1, borderRadius: 5, backgroundColor: EMPTY_COLOR },
  tint: { ...StyleSheet.absoluteFill, opacity: 0.6 },
  mark: { position: 'absolute', top: MARK_INSET, left: MARK_INSET, width: 20, height: 20 },
});
