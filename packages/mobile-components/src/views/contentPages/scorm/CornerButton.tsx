import { isLargeScreen } from '@meridane/core/context/layout';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Pressable } from '../../../components/buttons/Pressable';
import { LAYERS } from '../../../components/design/layers';
import type { IconComponent } from '../../../components/icons/iconProps';
import { useAppSelector } from '../../../components/state/hooks';

const ROUND = 1000;

const TOP_RIGHT: ViewStyle = { top: 0, right: 0, alignItems: 'flex-end', borderBottomLeftRadius: ROUND };
const CORNERS = new Map<string, ViewStyle>([
  ['topRight', TOP_RIGHT],
  ['topLeft', { top: 0, left: 0, borderBottomRightRadius: ROUND }],
  ['bottomLeft', { bottom: 0, left: 0, justifyContent: 'flex-end', borderTopRightRadius: ROUND }],
  [
    'bottomRight',
    { bottom: 0, right: 0, alignItems: 'flex-end', justifyContent: 'flex-end', borderTopLeftRadius: ROUND },
  ],
]);

interface CornerButtonProps {
  /** What a screen reader says. */
  readonly label: string;
  /** "topRight", "topLeft", "bottomLeft" or "bottomRight"; anything else counts as the first. */
  readonly position?: string;
  readonly onPress?: () => void;
  readonly Icon: IconComponent;
  readonly iconColor?: string;
  readonly iconStyle?: StyleProp<ViewStyle>;
}

/** A faint quarter disc in a corner, which hides little of the page beneath. */
export function CornerButton({
  label,
  position = 'topRight',
  onPress,
  Icon,
  iconColor = 'white',
  iconStyle,
}: CornerButtonProps) {
  const [size, iconSize] = useAppSelector(isLargeScreen) ? [48, 41] : [43, 36];
  return (
    <Pressable
      role="button"
      aria-label={label}
      onPress={onPress}
      style={[styles.button, CORNERS.get(position) ?? TOP_RIGHT, { width: size, height: size }]}
    >
      <Icon fill={iconColor} style={[{ width: iconSize, height: iconSize }, iconStyle]} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    zIndex: LAYERS.floatingButton,
    opacity: 0.4,
    backgroundColor: 'rgb(235, 232, 231)',
  },
});
