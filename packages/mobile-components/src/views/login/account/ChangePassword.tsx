import { getLoginConfig } from '@meridane/core/session/loginConfig';
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '../../../components/state/hooks';
import type { ScreenProps } from '../../../navigation/screenProps';
import { COLUMN } from '../chrome/column';
import { completeLoginConfig } from '../loginConfig';
import { ChangePasswordBloc } from '../steps/ChangePasswordBloc';

/** Shows where a new password would be typed. Nothing is sent from here. */
export function ChangePassword({ route }: ScreenProps<'ChangePassword'>) {
  const { passwordColor } = completeLoginConfig(useAppSelector(getLoginConfig));
  return (
    <View style={[styles.page, { backgroundColor: passwordColor }]}>
      <View style={styles.column}>
        <ChangePasswordBloc email={route.params?.email ?? ''} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: 190 },
  column: COLUMN,
});
