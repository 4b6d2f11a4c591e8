import { StyleSheet } from 'react-native';
import { BehaviorSubject } from 'rxjs';
import { RippleTouchable } from '../buttons/RippleTouchable';
import { TEXT_COLOR } from '../design/colors';
import { useDesign } from '../design/useDesign';
import { CheckIcon } from '../icons/icons';
import { useSubjectValue } from '../state/useSubjectValue';
import { Text } from '../text/Text';
import { ChooserBox } from './ChooserBox';

export interface ChooserEntry {
  readonly key: string;
  readonly label: string;
}

export interface Choice {
  /** In the order of display. */
  readonly data: readonly ChooserEntry[];
  /** Key of the entry that is chosen now. */
  readonly activeValue?: string | null;
}

interface ElementChooserModalProps extends Choice {
  /** With it the box has a head, and the chosen entry a check mark in place of a colour. */
  readonly title?: string;
  /** The choice as its opener has it by now: entries may come while the modal is open. */
  readonly latest?: BehaviorSubject<Choice | undefined>;
  /** Called once the modal has closed, as `onClose` is; the opener then hides the portal. */
  readonly onChoose?: (entry: ChooserEntry) => void;
  readonly onClose?: () => void;
}

declare module '@meridane/core/portals/portals' {
  interface PortalProps {
    readonly 'element-chooser': ElementChooserModalProps;
  }
}

const NO_LATER = new BehaviorSubject<Choice | undefined>(undefined);

export function ElementChooserModal({
  title,
  latest,
  onChoose,
  onClose,
  ...first
}: ElementChooserModalProps) {
  const { mainColor } = useDesign();
  const { data, activeValue } = useSubjectValue(latest ?? NO_LATER) ?? first;
  return (
    <ChooserBox<ChooserEntry, ChooserEntry>
      title={title}
      entries={data}
      keyOf={({ key }) => key}
      nameOf={({ label }) => label}
      maxWidth={600}
      onChoose={onChoose}
      onClose={onClose}
      draw={(entry, _, choose) => {
        const isActive = entry.key === activeValue;
        return (
          <RippleTouchable
            accessibilityRole="radio"
            aria-checked={isActive}
            background="#E9E9E9"
            useForeground
            onPress={() => choose(entry)}
            style={[styles.row, !!title && styles.wideRow]}
          >
            <Text style={[styles.label, isActive && !title && { color: mainColor }]}>{entry.label}</Text>
            {isActive && !!title && <CheckIcon fill={mainColor} style={styles.check} />}
          </RippleTouchable>
        );
      }}
    />
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 42,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 10,
    paddingVertical: 8,
  },
  wideRow: { paddingHorizontal: 30 },
  label: { flex: 1, fontSize: 16, color: TEXT_COLOR },
  check: { width: 20, height: 20 },
});
