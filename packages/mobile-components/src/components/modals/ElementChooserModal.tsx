import { StyleSheet } from 'react-native';
import { RippleTouchable } from '../buttons/RippleTouchable';
import { TEXT_COLOR } from '../design/colors';
import { useDesign } from '../design/useDesign';
import { Text } from '../text/Text';
import { ChooserBox } from './ChooserBox';

export interface ChooserEntry {
  readonly key: string;
  readonly label: string;
}

interface ElementChooserModalProps {
  /** In the order of display. */
  readonly data: readonly ChooserEntry[];
  /** Key of the entry that is chosen now. */
  readonly activeValue?: string | null;
  /** Called once the modal has closed, as `onClose` is; the opener then hides the portal. */
  readonly onChoose?: (entry: ChooserEntry) => void;
  readonly onClose?: () => void;
}

declare module '@meridane/core/portals/portals' {
  interface PortalProps {
    readonly 'element-chooser': ElementChooserModalProps;
  }
}

export function ElementChooserModal({ data, activeValue, onChoose, onClose }: ElementChooserModalProps) {
  const { mainColor } = useDesign();
  return (
    <ChooserBox<ChooserEntry, ChooserEntry>
      entries={data}
      keyOf={({ key }) => key}
      nameOf={({ label }) => label}
      maxWidth={600}
      onChoose={onChoose}
      onClose={onClose}
      draw={(entry, _, choose) => (
        <RippleTouchable
          accessibilityRole="radio"
          aria-checked={entry.key === activeValue}
          background="#e0e0e0"
          useForeground
          onPress={() => choose(entry)}
          style={styles.row}
        >
          <Text style={[styles.label, entry.key === activeValue && { color: mainColor }]}>{entry.label}</Text>
        </RippleTouchable>
      )}
    />
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 42, justifyContent: 'center', paddingHorizontal: 10, paddingVertical: 8 },
  label: { fontSize: 16, color: TEXT_COLOR },
});
