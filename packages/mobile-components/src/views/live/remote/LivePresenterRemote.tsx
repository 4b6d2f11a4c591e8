/*
 * Shows the presenter a panel with the step controls on top and the state of the room beneath. The
 * connection from useRemote decides what stands on top: the three buttons while the socket is up,
 * a notice with a spinner while it is down. A press goes down through takeStep to the socket, and
 * its effect comes back as new status data in the store, from which the buttons are chosen again.
 */
import { isPaused, isSessionOver, isWaiting } from '@meridane/core/liveSessions/sessions';
import { StyleSheet, View } from 'react-native';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { Announcement } from '../../../components/notices/Announcement';
import { ThreeBounce } from '../../../components/progress/ThreeBounce';
import { type LiveScreenProps, useLiveSession } from '../room/liveSession';
import { LiveNextStepButton, LivePlayPauseButton, LivePrevStepButton } from './controls';
import { LivePresenterStatusPanel } from './LivePresenterStatusPanel';
import { RemotePanel } from './RemotePanel';
import { type TakeStep, useRemote } from './useRemote';

/** What a presenter leads the room with. It covers its parent. */
export function LivePresenterRemote({ sessionId, lesson }: Omit<LiveScreenProps, 'isPresenter'>) {
  // Losing the socket unmounts Controls, so a button that was still spinning is forgotten and
  // comes back idle once the connection is up again.
  const { socketConnected, takeStep } = useRemote(sessionId);
  return (
    <RemotePanel
      controls={socketConnected ? <Controls sessionId={sessionId} takeStep={takeStep} /> : <Disconnected />}
    >
      <LivePresenterStatusPanel sessionId={sessionId} lesson={lesson} />
    </RemotePanel>
  );
}

function Controls({ sessionId, takeStep }: { readonly sessionId: string; readonly takeStep: TakeStep }) {
  // The key below joins updateTime and the question id, say 500 and q2 to "500-q2". When either
  // changes, React builds the row anew, which is the one thing that ends the spinner of a step
  // that was sent.
  const status = useLiveSession(sessionId, (session) => session?.statusData);
  const waiting = useLiveSession(sessionId, isWaiting);
  const paused = useLiveSession(sessionId, isPaused);
  const finished = useLiveSession(sessionId, isSessionOver);
  // The three cells stay even when a button is left out, so play and pause keep to the middle:
  // before the start they stand alone, and after the end only the next button is gone.
  return (
    // Every status that comes back frees the controls.
    <View
      key={status ? `${status.updateTime}-${status._currentQuestionId}` : 'waiting'}
      style={styles.controls}
    >
      <View style={styles.cell}>{!waiting && <LivePrevStepButton takeStep={takeStep} />}</View>
      <View style={styles.cell}>
        <LivePlayPauseButton isWaiting={waiting} isPaused={paused} takeStep={takeStep} />
      </View>
      <View style={styles.cell}>{!waiting && !finished && <LiveNextStepButton takeStep={takeStep} />}</View>
    </View>
  );
}

function Disconnected() {
  const t = useTranslation();
  const { mainColor } = useDesign();
  return (
    <View style={styles.disconnected}>
      <ThreeBounce size={30} color={mainColor} />
      <Announcement text={t('global-user:live.remote.disconnected')} style={styles.warning} />
    </View>
  );
}

/**
 * The row takes 45 plus a margin of 5, the notice 50, so what lies beneath does not jump when the
 * connection comes or goes.
 */
const styles = StyleSheet.create({
  controls: {
    width: '100%',
    maxWidth: 600,
    height: 45,
    marginBottom: 5,
    alignSelf: 'center',
    flexDirection: 'row',
  },
  cell: { flex: 1, alignItems: 'center', justifyContent: 'flex-end' },
  disconnected: { height: 50, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 12 },
  warning: { fontSize: 15, color: 'red' },
});
