/*
 * Shows the chosen group in a pill, with a button to clear it and a sheet to pick another. The
 * choice is either held by the caller or read from and written to a set of filters; the bound
 * variant only translates between the stored id and the group record. Both end in the same inner
 * component, which keeps just whether the sheet is open. Choosing from the sheet and clearing go
 * through one function there.
 */
import type { UserGroupRecord } from '@meridane/core/groups/records';
import type { FilterKey } from '@meridane/core/state/slices/appContextNatif';
import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { ELEVATION_STYLES } from '../elevation/elevation';
import { useTranslation } from '../i18n/useTranslation';
import { Text } from '../text/Text';
import { ClearMark } from './ClearMark';
import { GroupChooserSheet } from './GroupChooserSheet';
import { type GroupChoice, useGroupFilter } from './groupChoice';

interface PillProps extends GroupChoice {
  readonly style?: StyleProp<ViewStyle>;
}

/**
 * For a caller that keeps the choice itself. No selected group and null both count as no choice.
 */
interface UnboundProps extends PillProps {
  readonly selectedGroup?: UserGroupRecord | null;
  readonly onChange: (group: UserGroupRecord | null) => void;
}

interface BoundProps extends PillProps {
  /** The set of filters that keeps the choice. */
  readonly filterKey: FilterKey;
}

/** A pill that names the chosen group, and opens a sheet to choose another. */
export const GroupChooser = (props: BoundProps | UnboundProps) =>
  'filterKey' in props ? <BoundChooser {...props} /> : <Chooser {...props} />;

/**
 * The filters keep an id, the pill needs a record. An id that isn't among `groups` finds nothing,
 * so the pill then reads as if no group were chosen, though the stored id stays until the next
 * choice.
 */
function BoundChooser({ filterKey, ...props }: BoundProps) {
  const [groupId, choose] = useGroupFilter(filterKey);
  const selected = props.groups.find(({ _id }) => _id === groupId);
  return <Chooser {...props} selectedGroup={selected} onChange={(group) => choose(group?._id ?? null)} />;
}

function Chooser({ groups, design, selectedGroup, onChange, style }: UnboundProps) {
  const t = useTranslation();
  const [isOpen, setOpen] = useState(false);
  // Reports the choice first, then closes the sheet, since the sheet doesn't close itself on a
  // choice. For the clear button the sheet is already closed and the second step changes nothing.
  const choose = (group: UserGroupRecord | null) => {
    onChange(group);
    setOpen(false);
  };
  return (
    <View style={[styles.pill, { backgroundColor: design.mainColor }, style]}>
      <OpacityTouchable
        accessibilityHint={t('global-user:groups.filter')}
        onPress={() => setOpen(true)}
        style={[styles.opener, selectedGroup && styles.besideClear]}
      >
        <Text numberOfLines={1} style={styles.label}>
          {selectedGroup ? selectedGroup.title : t('global-user:groups.mainGroup')}
        </Text>
      </OpacityTouchable>
      {selectedGroup && (
        <OpacityTouchable
          accessibilityLabel={t('global-user:groups.mainGroup')}
          onPress={() => choose(null)}
          style={styles.clear}
        >
          <ClearMark design={design} />
        </OpacityTouchable>
      )}
      {isOpen && (
        <GroupChooserSheet
          groups={groups}
          design={design}
          selectedGroup={selectedGroup}
          onGroupChange={choose}
          onClose={() => setOpen(false)}
        />
      )}
    </View>
  );
}

const HEIGHT = 40;

/**
 * The clear button lies over the right end of the pill, 40 wide. `besideClear` pads both sides by
 * the same 40, so a long title stops short of the button and stays centred: a pill 200 wide leaves
 * 120 for it.
 */
const styles = StyleSheet.create({
  pill: { height: HEIGHT, minWidth: 200, maxWidth: 280, borderRadius: HEIGHT / 2, ...ELEVATION_STYLES.lvl3 },
  opener: { height: HEIGHT, paddingHorizontal: 20, justifyContent: 'center' },
  besideClear: { paddingHorizontal: HEIGHT },
  label: { fontSize: 14, fontWeight: 'bold', textAlign: 'center', color: 'white' },
  clear: {
    position: 'absolute',
    right: 0,
    width: HEIGHT,
    height: HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
