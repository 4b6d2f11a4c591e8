/*
 * Offers a demo group and carries the offer out on one press. The button sends joinDemoGroup
 * through useRequest; once the user has been added, enterDemo refreshes all data, and home opens
 * when that has completed.
 */
import type { Design } from '@meridane/core/design/records';
import { addUserToDemoGroup } from '@meridane/core/groups/thunks';
import type { RequestError } from '@meridane/core/state/lifecycle';
import type { Thunk } from '@meridane/core/state/store';
import { refreshAll } from '@meridane/core/sync/fetchAll';
import { showAlert } from '@meridane/platform/alert';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { type Observable, tap } from 'rxjs';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { CardButton } from '../../../components/modals/cardParts';
import { useRequest } from '../../../components/state/useRequest';
import { Text } from '../../../components/text/Text';
import { goToHome } from '../../../navigation/actions';
import { OpenDoorDrawing } from './OpenDoorDrawing';

/** Goes on by itself: the fetch takes this screen away. */
const enterDemo = (): Thunk => (dispatch, getState) => {
  // Remembered before the refresh: if the user has logged out or changed account by the time it
  // completes, the tokens differ and nobody is sent home.
  const { token } = getState().userProfile;
  dispatch(refreshAll()).subscribe({
    // Navigation hangs on completion, so a refresh that ends in an error doesn't lead home.
    complete: () => {
      if (getState().userProfile.token === token) dispatch(goToHome());
    },
  });
};

const joinDemoGroup = (): Thunk<Observable<unknown>> => (dispatch) =>
  dispatch(addUserToDemoGroup()).pipe(
    tap({
      next: () => dispatch(enterDemo()),
      // tap only looks on: after this the error still travels to the subscriber. Just the 404 gets
      // an alert of its own here.
      error: ({ status }: RequestError) => {
        if (status === 404) showAlert("We didn't find any available demo groups", '');
      },
    }),
  );

interface DemoGroupAccessProps {
  readonly design: Design;
  readonly style?: StyleProp<ViewStyle>;
}

/** Offers a group in which anybody may look around. */
export function DemoGroupAccess({ design: { mainColor, mainColorText }, style }: DemoGroupAccessProps) {
  const t = useTranslation();
  // isRunning disables the button, so a second press can't send another join while the first is
  // under way.
  const { send, isRunning } = useRequest();
  return (
    <View style={[styles.block, style]}>
      <OpenDoorDrawing color={mainColorText} />
      <Text style={[styles.text, { color: mainColorText }]}>
        {t('global-user:noGroupAccess.getDemoAccess')}
      </Text>
      <CardButton
        text={t('global-user:noGroupAccess.getDemoAccessBtn')}
        bgColor={mainColorText}
        textColor={mainColor}
        disabled={isRunning}
        onPress={() => send(joinDemoGroup())}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: 16, paddingTop: 32, paddingHorizontal: 24 },
  text: { fontSize: 16, fontWeight: '700', textAlign: 'center' },
});
