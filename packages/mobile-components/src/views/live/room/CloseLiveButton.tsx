/*
 * Puts a close button on the screen and mounts the question only after a press, so it slides in
 * afresh each time. Nothing is left until the answer is yes.
 */
import { leaveForGood } from '@meridane/core/liveSessions/rooms';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { ConfirmCloseButton } from '../../../components/buttons/ConfirmCloseButton';
import { useAppDispatch } from '../../../components/state/hooks';
import { goToHome } from '../../../navigation/actions';
import { CloseLiveQuestion } from './CloseLiveQuestion';

/** The way out of a session. It asks first. */
export function CloseLiveButton({ sessionId }: { readonly sessionId: string }) {
  const dispatch = useAppDispatch();
  const [isAsking, setAsking] = useState(false);
  // Closes the question, then leaves the session and goes home. Answering no only closes the
  // question.
  const leave = () => {
    setAsking(false);
    dispatch(leaveForGood(sessionId));
    dispatch(goToHome());
  };
  return (
    <>
      <ConfirmCloseButton onPress={() => setAsking(true)} style={styles.button} iconStyle={styles.icon} />
      {isAsking && <CloseLiveQuestion closeModal={() => setAsking(false)} onConfirm={leave} />}
    </>
  );
}

const styles = StyleSheet.create({
  button: { width: 30, height: 20, padding: 0 },
  icon: { width: 15, height: 15 },
});
