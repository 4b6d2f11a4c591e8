/*
 * Forms the top of the question page: a close button that asks first, the titles of the lesson and
 * chapter, and the countdown under them. The question comes from MemorizeFollow and changes during
 * the session, while the countdown keeps the span that it read when it mounted.
 */
import { headerHeight } from '@meridane/core/context/layout';
import type { PoolQuestion } from '@meridane/core/revisions/pool';
import { getRevisionSeconds } from '@meridane/core/revisions/session';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ConfirmCloseButton } from '../../../components/buttons/ConfirmCloseButton';
import { colors, FAINT_COLOR, TEXT_COLOR } from '../../../components/design/colors';
import { HeaderBar } from '../../../components/layout/HeaderBar';
import { CountdownStrip } from '../../../components/progress/CountdownStrip';
import { useAppDispatch } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { MemorizeQuitModal } from './MemorizeQuitModal';

interface HeaderMemorizeFollowProps {
  /**
   * Undefined when the session has no question to show; both titles are then empty but the bar and
   * its close button remain.
   */
  readonly question: PoolQuestion | undefined;
  /**
   * MemorizeFollow ends the session here, provided that its page is still the current route.
   */
  readonly onTimeUp: () => void;
}

/** The way out, where the question comes from, and the time that is left. */
export const HeaderMemorizeFollow = ({ question, onTimeUp }: HeaderMemorizeFollowProps) => (
  <>
    {/* A shadow would fall on the countdown. */}
    <HeaderBar noElevation>
      <ConfirmCloseButton Modal={MemorizeQuitModal} style={styles.close} />
      <View style={styles.titles}>
        <Text numberOfLines={1} style={styles.lesson}>
          {question?.lesson.title}
        </Text>
        <Text numberOfLines={1} style={styles.chapter}>
          {question?.chapter.name}
        </Text>
      </View>
    </HeaderBar>
    <MemorizeCountdownBar onTimeUp={onTimeUp} />
  </>
);

/**
 * Kept apart from the titles so that it holds its own state. The store has the length in seconds
 * and the strip gets milliseconds: 90 becomes 90000.
 */
function MemorizeCountdownBar({ onTimeUp }: Pick<HeaderMemorizeFollowProps, 'onTimeUp'>) {
  const dispatch = useAppDispatch();
  // Read once: the state forgets the session before its page is gone.
  const [span] = useState(() =>
    dispatch((_, getState) => ({
      start: getState().revision.startTime ?? 0,
      duration: getRevisionSeconds(getState()) * 1000,
    })),
  );
  return <CountdownStrip {...span} fill={colors.positive} trackColor="#cccccc" onTimeUp={onTimeUp} />;
}

/**
 * The right margin of the titles equals the width of the close button, which keeps the text
 * centred in the bar.
 */
const styles = StyleSheet.create({
  close: { width: 50, height: headerHeight },
  titles: { flex: 1, marginRight: 50 },
  lesson: { fontSize: 15, fontWeight: 'bold', textAlign: 'center', color: TEXT_COLOR },
  chapter: { fontSize: 11, fontWeight: 'bold', textAlign: 'center', color: FAINT_COLOR },
});
