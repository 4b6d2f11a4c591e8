import { StyleSheet } from 'react-native';
import { RippleTouchable } from '../../components/buttons/RippleTouchable';
import { TEXT_COLOR } from '../../components/design/colors';
import { useDesign } from '../../components/design/useDesign';
import { useTranslation } from '../../components/i18n/useTranslation';
import { CheckIcon } from '../../components/icons/icons';
import { ChooserBox } from '../../components/modals/ChooserBox';
import type { ChooserEntry } from '../../components/modals/ElementChooserModal';
import { Text } from '../../components/text/Text';

type Entry = ChooserEntry & { readonly isSelected: boolean };

interface ManagerGroupsModalProps {
  readonly data: readonly Entry[];
  readonly selectedGroupId: string;
  readonly onChoose: (entry: Entry) => void;
  readonly onClose: () => void;
}

declare module '@meridane/core/portals/portals' {
  interface PortalProps {
    readonly 'manager-groups-modal': ManagerGroupsModalProps;
  }
}

export function ManagerGroupsModal({ data, onChoose, onClose }: ManagerGroupsModalProps) {
  const t = useTranslation();
  const { mainColor } = useDesign();
  return (
    <ChooserBox<Entry, Entry>
      title={t('global-user:team.filterModal.filter')}
      entries={data}
      keyOf={({ key }) => key}
      nameOf={({ label }) => label}
      maxWidth={600}
      onChoose={onChoose}
      onClose={onClose}
      draw={(entry, _, choose) => (
        <RippleTouchable
          accessibilityRole="radio"
          aria-checked={entry.isSelected}
          background="#E9E9E9"
          onPress={() => choose(entry)}
          style={styles.row}
        >
          <Text style={styles.label}>{entry.label}</Text>
          {entry.isSelected && <CheckIcon fill={mainColor} style={styles.check} />}
        </RippleTouchable>
      )}
    />
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 42,
    paddingHorizontal: 30,
    paddingVertical: 8,
    flexDirection: 'row',
    alignItems: 'center',
  },
  label: { flex: 1, fontSize: 16, color: TEXT_COLOR },
  check: { width: 20, height: 20 },
});
