import type { UserGroupRecord } from '@meridane/core/groups/records';
import { hidePortal, PORTALS, showPortal } from '@meridane/core/portals/portals';
import { StyleSheet, View } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { FilterIcon } from '../../../components/icons/icons';
import { useAppDispatch } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';

interface TeamGroupPickerProps {
  readonly groups: readonly UserGroupRecord[];
  readonly selected: UserGroupRecord;
  readonly onChoose: (groupId: string) => void;
}

export function TeamGroupPicker({ groups, selected, onChoose }: TeamGroupPickerProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { mainColor } = useDesign();
  const onClose = () => dispatch(hidePortal(PORTALS.MANAGER_GROUPS_MODAL));
  const open = () =>
    dispatch(
      showPortal(PORTALS.MANAGER_GROUPS_MODAL, {
        data: groups.map(({ _id, title }) => ({
          key: _id,
          label: title ?? '',
          isSelected: _id === selected._id,
        })),
        selectedGroupId: selected._id,
        onClose,
        onChoose({ key }) {
          onChoose(key);
          onClose();
        },
      }),
    );
  return (
    <OpacityTouchable
      accessibilityLabel={`${t('global-user:team.filterModal.filter')}: ${selected.title ?? ''}`}
      onPress={open}
      style={styles.line}
    >
      <FilterIcon fill={mainColor} style={styles.icon} />
      <View style={[styles.pill, { borderColor: mainColor }]}>
        <Text numberOfLines={1} style={[styles.title, { color: mainColor }]}>
          {selected.title}
        </Text>
      </View>
    </OpacityTouchable>
  );
}

const styles = StyleSheet.create({
  line: {
    maxWidth: '100%',
    alignSelf: 'center',
    paddingHorizontal: 16,
    paddingTop: 16,
    paddingBottom: 4,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
  },
  icon: { width: 25, height: 25 },
  pill: { flexShrink: 1, paddingHorizontal: 12, paddingVertical: 5, borderWidth: 2, borderRadius: 10 },
  title: { fontWeight: 'bold' },
});
