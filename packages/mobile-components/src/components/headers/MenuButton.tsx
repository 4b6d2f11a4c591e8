import { hideSearch } from '@meridane/core/context/actions';
import type { Design } from '@meridane/core/design/records';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { openMenu } from '../../navigation/actions';
import { NumberBadge } from '../badges/NumberBadge';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { useTranslation } from '../i18n/useTranslation';
import { MenuBarsIcon } from '../icons/MenuBarsIcon';
import { useAppDispatch, useAppSelector } from '../state/hooks';
import { countInMenu } from './menuCounts';

interface MenuButtonProps {
  readonly design: Pick<Design, 'mainColor'>;
  readonly style?: StyleProp<ViewStyle>;
  /** Moves the number. */
  readonly pastilleStyle?: StyleProp<ViewStyle>;
}

/** Opens the side menu, and says how much waits there. */
export function MenuButton({ design, style, pastilleStyle }: MenuButtonProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const count = useAppSelector(countInMenu);
  const open = () => {
    dispatch(hideSearch());
    dispatch(openMenu());
  };
  return (
    <OpacityTouchable
      accessibilityLabel={t('global-user:menu-bar.title')}
      accessibilityValue={count > 0 ? { text: String(count) } : undefined}
      testID="menu.button"
      onPress={open}
      style={[styles.button, style]}
    >
      <MenuBarsIcon fill={design.mainColor} style={styles.icon} />
      {count > 0 && (
        <NumberBadge number={count} color="#e02020" textColor="white" style={[styles.badge, pastilleStyle]} />
      )}
    </OpacityTouchable>
  );
}

const styles = StyleSheet.create({
  button: { width: 44, height: 50, justifyContent: 'center' },
  icon: { width: 25, height: 19.41 },
  badge: { position: 'absolute', top: 6, right: 8, width: 18, height: 18, borderRadius: 9 },
});
