/*
 * Picks the screen for the participant's current status from a map, speaks the label of that
 * status, and draws the screen inside an error boundary. Both the status and the question id come
 * from the session in the store, so a push from the presenter is enough to move the room on.
 */
import { LIVE_STATUS, type LiveStatus } from '@meridane/core/liveSessions/records';
import { getParticipantScreen } from '@meridane/core/liveSessions/sessions';
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { ErrorBoundary } from '../../../components/errors/ErrorBoundary';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useSpoken } from '../../../components/notices/useSpoken';
import { LiveQuestionScreen } from '../question/LiveQuestionScreen';
import { LiveResultScreen } from '../question/LiveResultScreen';
import { LiveFinishScreen } from '../screens/LiveFinishScreen';
import { LivePauseScreen } from '../screens/LivePauseScreen';
import { LiveRankingScreen } from '../screens/LiveRankingScreen';
import { LiveWaitScreen } from '../screens/LiveWaitScreen';
import { statusLabel } from '../sessionTexts';
import { type LiveScreenProps, useLiveSession } from './liveSession';

/**
 * A status without an entry here draws an empty area, so a new status needs its line in this map.
 */
const SCREENS = new Map<LiveStatus, ComponentType<LiveScreenProps>>([
  [LIVE_STATUS.WAIT, LiveWaitScreen],
  [LIVE_STATUS.QUESTION, LiveQuestionScreen],
  [LIVE_STATUS.RESULT, LiveResultScreen],
  [LIVE_STATUS.RANKING, LiveRankingScreen],
  [LIVE_STATUS.FINISHED, LiveFinishScreen],
  [LIVE_STATUS.PAUSE, LivePauseScreen],
]);

/** The screen of the step that the presenter has reached. One that fails to draw costs only its step. */
export function LiveStatusRouter(props: LiveScreenProps) {
  const status = useLiveSession(props.sessionId, getParticipantScreen);
  // A device that was cut off may go from one question straight to another.
  const questionId = useLiveSession(props.sessionId, (session) => session?.statusData?._currentQuestionId);
  // The boundary's key joins status and question id. Going from question q1 straight to q3 keeps
  // the status but changes the key, which clears a caught error and any local state of the screen.
  const Screen = SCREENS.get(status);
  useSpoken(statusLabel(useTranslation(), status), true);
  return (
    <View testID={`live.${status}`} style={styles.area}>
      <ErrorBoundary key={`${status} ${questionId}`} showError>
        {Screen && <Screen {...props} />}
      </ErrorBoundary>
    </View>
  );
}

const styles = StyleSheet.create({ area: { flex: 1, overflow: 'hidden', backgroundColor: 'white' } });
