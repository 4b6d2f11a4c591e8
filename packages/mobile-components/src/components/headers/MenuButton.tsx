/*
 * Draws a menu icon as a button, with a number on it when something is waiting. `useMenuButton`
 * supplies both the count and the button's properties; only looks are decided here.
 */
import type { Design } from '@meridane/core/design/records';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { NumberBadge } from '../badges/NumberBadge';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { NEWS_COLOR } from '../design/colors';
import { MenuBarsIcon } from '../icons/MenuBarsIcon';
import { useMenuButton } from './useMenuButton';

interface MenuButtonProps {
  readonly design: Pick<Design, 'mainColor'>;
  readonly style?: StyleProp<ViewStyle>;
  /** Moves the number. */
  readonly pastilleStyle?: StyleProp<ViewStyle>;
}

/** Opens the side menu, and says how much waits there. */
export function MenuButton({ design, style, pastilleStyle }: MenuButtonProps) {
  // `button` is spread before `style`, so the styles given here win over one from the hook. A
  // count of 0 draws no badge.
  const { count, button } = useMenuButton();
  return (
    <OpacityTouchable {...button} style={[styles.button, style]}>
      <MenuBarsIcon fill={design.mainColor} style={styles.icon} />
      {count > 0 && (
        <NumberBadge
          number={count}
          color={NEWS_COLOR}
          textColor="white"
          style={[styles.badge, pastilleStyle]}
        />
      )}
    </OpacityTouchable>
  );
}

/**
 * The badge is placed absolutely, so its coming and going doesn't move the icon. `pastilleStyle`
 * comes after it and can override `top` and `right`.
 */
const styles = StyleSheet.create({
  button: { width: 44, height: 50, justifyContent: 'center' },
  icon: { width: 25, height: 19.41 },
  badge: { position: 'absolute', top: 6, right: 8, width: 18, height: 18, borderRadius: 9 },
});
