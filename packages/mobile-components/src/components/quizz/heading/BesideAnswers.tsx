import type { Design } from '@meridane/core/design/records';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ReadingScroller } from '../../layout/ReadingScroller';
import { useLowScreen } from '../../layout/useLowScreen';
import { BOTTOM_BAR_HEIGHT } from '../measures';

interface BesideAnswersProps {
  readonly design: Design;
  /** The question's picture and title. */
  readonly heading: ReactNode;
  /** Draws the answers, after the heading where that scrolls along with them. */
  readonly children: (above: ReactNode) => ReactNode;
}

/** A question above its answers. A phone on its side has no room for that: there it stands beside them. */
export function BesideAnswers({ design, heading, children }: BesideAnswersProps) {
  if (!useLowScreen()) return children(heading);
  return (
    <View style={styles.lying}>
      <ReadingScroller
        bounces={false}
        style={[styles.half, { backgroundColor: design.mainColorText }]}
        contentContainerStyle={styles.heading}
      >
        {heading}
      </ReadingScroller>
      <View style={styles.half}>{children(null)}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  lying: { flex: 1, flexDirection: 'row' },
  half: { flex: 1 },
  heading: { flexGrow: 1, justifyContent: 'center', paddingBottom: BOTTOM_BAR_HEIGHT },
});
