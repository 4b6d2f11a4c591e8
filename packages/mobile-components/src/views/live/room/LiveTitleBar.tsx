/*
 * Draws the bar above a live session: the close button, then the title with the start date, then
 * whatever the owner adds at the end. A missing title or date is dropped along with its dash.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDesign } from '../../../components/design/useDesign';
import { Text } from '../../../components/text/Text';
import { formatStart } from '../sessionTexts';
import { CloseLiveButton } from './CloseLiveButton';
import { useLiveSession } from './liveSession';

interface LiveTitleBarProps {
  readonly sessionId: string;
  readonly title: string | undefined;
  /** Stands at its end. */
  readonly children?: ReactNode;
}

export function LiveTitleBar({ sessionId, title, children }: LiveTitleBarProps) {
  const { mainColor } = useDesign();
  const startDate = useLiveSession(sessionId, (session) => session?.startDate);
  return (
    <View style={[styles.bar, !children && styles.centred]}>
      <View style={styles.slot}>
        <CloseLiveButton sessionId={sessionId} />
      </View>
      <Text role="heading" numberOfLines={2} style={[styles.title, { color: mainColor }]}>
        {[title, formatStart(startDate, 'LLL')].filter(Boolean).join(' - ')}
      </Text>
      {children}
    </View>
  );
}

/**
 * Also the width of the close button's slot. Without children the bar gets the same 36 as padding
 * at its end, so the title sits in the true middle.
 */
const HEIGHT = 36;

const styles = StyleSheet.create({
  centred: { paddingEnd: HEIGHT },
  bar: { minHeight: HEIGHT, flexDirection: 'row', alignItems: 'center' },
  slot: { width: HEIGHT, alignItems: 'center' },
  title: { flex: 1, fontSize: 13, lineHeight: 16, textAlign: 'center' },
});
