/*
 * Asks whether the device is shared or belongs to one person, and stores the answer. Both buttons
 * end in the same function, which closes the card and dispatches the action with the chosen value.
 */
import { toggleIsSharedDevice } from '@meridane/core/session/actions';
import { StyleSheet } from 'react-native';
import { useTranslation } from '../../components/i18n/useTranslation';
import { CardModal, useCardMoves } from '../../components/modals/CardModal';
import {
  CardButton,
  CardColumn,
  CardSeparator,
  CardText,
  CardTitle,
} from '../../components/modals/cardParts';
import { useAppDispatch } from '../../components/state/hooks';

/** Asked once on a device, where the organisation has both kinds. */
export function ChooseDeviceTypeModal() {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  // One object for both the card and the answer: `CardModal` must get the same `moves` whose
  // `close` is called, or the card wouldn't take part in its own closing.
  const moves = useCardMoves();
  // The dispatch is handed to `close` as a callback and not run at the press itself. The value is
  // given outright, unlike in the settings row, where the action is dispatched without one: an
  // answer here doesn't depend on what was stored before.
  const answer = (isShared: boolean) => moves.close(() => dispatch(toggleIsSharedDevice(isShared)));
  const welcome = t('global-user:sharedDevice.chooseDeviceTypeModal.welcome');
  return (
    <CardModal label={welcome} moves={moves}>
      <CardColumn>
        <CardTitle style={styles.welcome}>{welcome}</CardTitle>
        <CardText>{t('global-user:sharedDevice.chooseDeviceTypeModal.description')}</CardText>
        <CardButton
          text={t('global-user:sharedDevice.chooseDeviceTypeModal.ownDeviceBtn')}
          onPress={() => answer(false)}
        />
        <CardSeparator />
        <CardButton
          text={t('global-user:sharedDevice.chooseDeviceTypeModal.sharedDeviceBtn')}
          onPress={() => answer(true)}
        />
      </CardColumn>
    </CardModal>
  );
}

const styles = StyleSheet.create({ welcome: { fontSize: 26, lineHeight: 32 } });
