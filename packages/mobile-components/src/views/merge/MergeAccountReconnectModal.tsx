/*
 * Invites the user to sign on again with the firm's account. The way out decides what becomes of
 * the merge token: dismissing the card removes it, while signing on leaves it in the state and
 * opens the login portal.
 */
import { hidePortal, PORTALS, showPortal } from '@meridane/core/portals/portals';
import { removeMergeToken } from '@meridane/core/session/actions';
import { StyleSheet } from 'react-native';
import { useDesign } from '../../components/design/useDesign';
import { useTranslation } from '../../components/i18n/useTranslation';
import { CompanyIcon } from '../../components/icons/icons';
import { CardModal, useCardMoves } from '../../components/modals/CardModal';
import { CardButton, CardColumn, CardText, CardTitle } from '../../components/modals/cardParts';
import { useAppDispatch } from '../../components/state/hooks';

/** The user now has an account at the firm: signing on with it takes the progress along. */
export function MergeAccountReconnectModal() {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { mainColor } = useDesign();
  const moves = useCardMoves();
  const hide = () => dispatch(hidePortal(PORTALS.MERGE_ACCOUNT_RECONNECT));
  // Drops the token along with the card, so a later login no longer finds it in the state.
  const dismiss = () => {
    dispatch(removeMergeToken());
    hide();
  };
  // Hides this portal before it shows the next, so the two modals are not open at once. It must
  // not call dismiss, which would take away the token. The button passes it through moves.close,
  // so the card goes through its own closing first.
  const signOn = () => {
    hide();
    dispatch(showPortal(PORTALS.SSO_LOGIN));
  };
  const title = t('global-user:mergeAccount.reconnectModal.title');
  return (
    <CardModal label={title} moves={moves} onDismiss={dismiss} hasCross>
      <CardColumn>
        <CompanyIcon fill={mainColor} style={styles.icon} />
        <CardTitle color={mainColor}>{title}</CardTitle>
        <CardText>{t('global-user:mergeAccount.reconnectModal.content')}</CardText>
        <CardButton
          text={t('global-user:mergeAccount.reconnectModal.loginBtn')}
          onPress={() => moves.close(signOn)}
        />
      </CardColumn>
    </CardModal>
  );
}

const styles = StyleSheet.create({ icon: { width: 48, height: 48 } });
