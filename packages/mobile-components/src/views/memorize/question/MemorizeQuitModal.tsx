/*
 * Asks whether to leave a running session and offers three ways on: start over, go home or
 * continue. Starting over and going home both close the modal before they navigate, while
 * continuing only closes it. The questions stay mounted underneath, so the countdown can still end
 * the session while the user decides.
 */
import { resetRevisionSession } from '@meridane/core/revisions/session';
import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import type { CloseQuestionProps } from '../../../components/buttons/ConfirmCloseButton';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { RetryIcon } from '../../../components/icons/icons';
import { useAppDispatch } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { goToHome } from '../../../navigation/actions';
import { backToMemorize } from '../../../navigation/practiceActions';
import { SlideInModal } from './SlideInModal';

/** Asks before a session is given up; its clock runs on meanwhile. */
export function MemorizeQuitModal({ closeModal }: CloseQuestionProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  // Serves both as the visible text and as the label that names the modal for assistive
  // technology.
  const question = t('global-user:memorize.quitMemo');
  // Resets explicitly, as a start page still mounted in the stack would not clear the session by
  // itself. The question stays visible during the move because MemorizeFollow keeps the last one
  // in its own state.
  const restart = () => {
    closeModal();
    dispatch(resetRevisionSession());
    dispatch(backToMemorize());
  };
  // Does not reset the session itself; MemorizeStart does so when it next mounts.
  const quit = () => {
    closeModal();
    dispatch(goToHome());
  };
  // No onOverlayPress is given, so a touch beside the box has no handler here, and a back request
  // counts as a no.
  return (
    <SlideInModal label={question} onBack={closeModal} style={styles.box}>
      <Text style={styles.question}>{question}</Text>
      <View style={styles.row}>
        <ActionButton
          accessibilityLabel={t('global-user:lesson.startPage.standard.restart')}
          Icon={RetryIcon}
          iconColor="black"
          iconStyle={styles.icon}
          onPress={restart}
          btnStyle={styles.button}
        />
        <ActionButton text={t('global-user:lesson.close.yes')} onPress={quit} btnStyle={styles.button} />
        <ActionButton text={t('global-user:lesson.close.no')} onPress={closeModal} btnStyle={styles.button} />
      </View>
    </SlideInModal>
  );
}

const styles = StyleSheet.create({
  box: {
    width: '92%',
    maxWidth: 600,
    minHeight: 140,
    padding: 16,
    justifyContent: 'space-around',
    gap: 12,
    borderRadius: 5,
    backgroundColor: 'white',
  },
  question: { fontSize: 16, textAlign: 'center', color: TEXT_COLOR },
  row: { flexDirection: 'row', gap: 12 },
  button: { flex: 1, paddingHorizontal: 6, borderRadius: 6, backgroundColor: '#efefef' },
  icon: { width: 18, height: 18 },
});
