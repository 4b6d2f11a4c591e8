/*
 * Holds two cards for a shared device. The first shows who is logged in and lets that person go on
 * or log in anew; the second leaves just the login. Neither counts time itself. Their buttons hand
 * an action to `moves.close`, and both login buttons dispatch the same logout, so that the two
 * ways out stay alike.
 */
import { getNeedIdentityCheckDuration } from '@meridane/core/design/devicePolicy';
import { toggleIdentityCheckModal } from '@meridane/core/session/actions';
import { logoutKeepingWork } from '@meridane/core/session/actionsLogout';
import { getDisplayName } from '@meridane/core/users/account';
import { StyleSheet } from 'react-native';
import { UserProfilePicture } from '../../components/avatars/UserProfilePicture';
import { EMPTY_COLOR } from '../../components/design/colors';
import { useTranslation } from '../../components/i18n/useTranslation';
import { CardModal, useCardMoves } from '../../components/modals/CardModal';
import { CardButton, CardColumn, CardSeparator, CardText } from '../../components/modals/cardParts';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';

// What a shared device shows when it has lain idle. The timers are in `frame/SharedDeviceGuards`.

export function IdentityCheckModal() {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  // The same object goes to the card and to both buttons, which ties their `close` to this card.
  const moves = useCardMoves();
  const profile = useAppSelector(({ userProfile }) => userProfile);
  const name = useAppSelector(getDisplayName);
  // The duration is kept in milliseconds and the text wants minutes: 300000 / 60000 = 5. Nothing
  // is rounded, so 90000 would be shown as 1.5.
  const minutes = useAppSelector(getNeedIdentityCheckDuration) / 60_000;
  // Serves twice, as the text on the card and as its label, so that both name the same number of
  // minutes.
  const description = t('global-user:sharedDevice.checkIdentityModal.description', { minutes });
  return (
    <CardModal label={description} moves={moves}>
      <CardColumn>
        <UserProfilePicture profile={profile} size={100} style={styles.picture} />
        <CardText isBold>{name}</CardText>
        <CardText>{description}</CardText>
        <CardButton
          text={t('global-user:sharedDevice.checkIdentityModal.continuBtn')}
          onPress={() => moves.close(() => dispatch(toggleIdentityCheckModal(false)))}
        />
        <CardSeparator />
        <CardButton
          text={t('global-user:sharedDevice.checkIdentityModal.loginBtn')}
          onPress={() => moves.close(() => dispatch(logoutKeepingWork()))}
        />
      </CardColumn>
    </CardModal>
  );
}

/**
 * Offers a single button and, unlike the identity check, names nobody: no profile is read here.
 * The logout is dispatched through `moves.close`, as in the other card.
 */
export function NeedLoginModal() {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const moves = useCardMoves();
  const description = t('global-user:sharedDevice.needLoginModal.description');
  return (
    <CardModal label={description} moves={moves}>
      <CardColumn>
        <CardText>{description}</CardText>
        <CardButton
          text={t('global-user:sharedDevice.needLoginModal.loginBtn')}
          onPress={() => moves.close(() => dispatch(logoutKeepingWork()))}
        />
      </CardColumn>
    </CardModal>
  );
}

const styles = StyleSheet.create({ picture: { backgroundColor: EMPTY_COLOR } });
