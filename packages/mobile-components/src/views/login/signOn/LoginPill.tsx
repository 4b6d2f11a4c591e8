import type { LoginButtonStyle } from '@meridane/core/config/records';
import type { Design } from '@meridane/core/design/records';
import { StyleSheet } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { PLAIN_BUTTON_COLOR } from '../../../components/design/colors';

export interface LoginButtonProps {
  readonly loginLabel: string;
  readonly loginStyles?: LoginButtonStyle;
  readonly design: Design;
  readonly onPress: () => void;
}

export const LoginPill = ({ loginLabel, loginStyles, onPress }: Omit<LoginButtonProps, 'design'>) => (
  <ActionButton
    text={loginLabel}
    textNbOfLines={3}
    onPress={onPress}
    btnStyle={[styles.pill, loginStyles?.btnStyle]}
    textStyle={[styles.label, loginStyles?.btnTextStyle]}
  />
);

const styles = StyleSheet.create({
  pill: { width: 280, height: 55, marginVertical: 10, borderRadius: 30, backgroundColor: PLAIN_BUTTON_COLOR },
  label: { textAlign: 'center' },
});
