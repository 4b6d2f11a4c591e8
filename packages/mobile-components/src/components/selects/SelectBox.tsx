import { StyleSheet, View } from 'react-native';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { colors } from '../design/colors';
import { DownIcon } from '../icons/icons';
import { Text } from '../text/Text';

interface SelectBoxProps {
  readonly text?: string;
  /** Opens the choice. Without it the box can't be pressed. */
  readonly onPress?: () => void;
}

/** Shows what is chosen; the choice itself opens elsewhere. */
export function SelectBox({ text, onPress }: SelectBoxProps) {
  const content = (
    <>
      <Text numberOfLines={1} style={styles.text}>
        {text}
      </Text>
      <View style={styles.arrow}>
        <DownIcon fill="white" style={styles.icon} />
      </View>
    </>
  );
  if (!onPress) return <View style={styles.box}>{content}</View>;
  return (
    <OpacityTouchable onPress={onPress} hitSlop={TOUCH_MARGIN} style={styles.box}>
      {content}
    </OpacityTouchable>
  );
}

/** The box is lower than a finger is wide. */
const TOUCH_MARGIN = { top: 7, bottom: 7 };

const styles = StyleSheet.create({
  box: {
    width: 200,
    height: 30,
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderColor: colors.darkText,
    borderRadius: 3,
    backgroundColor: 'white',
  },
  text: { flex: 1, paddingHorizontal: 10, textAlign: 'center', color: 'black' },
  arrow: {
    width: 30,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopRightRadius: 3,
    borderBottomRightRadius: 3,
    backgroundColor: colors.darkText,
  },
  icon: { width: 9, height: 9 },
});
