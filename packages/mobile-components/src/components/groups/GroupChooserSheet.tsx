/*
 * Offers groups in a bottom sheet, with a search field once there are many. The outer component
 * deals with closing, by a swipe or a press beside the sheet; the inner one holds the search text
 * and passes the matching groups to the list. A choice goes straight to the owner.
 */
import { filterGroupsByNameSearch } from '@meridane/core/groups/groups';
import type { UserGroupRecord } from '@meridane/core/groups/records';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SearchField } from '../fields/SearchField';
import { useTranslation } from '../i18n/useTranslation';
import { BottomSheet } from '../sheets/BottomSheet';
import { SectionTitle } from '../text/SectionTitle';
import { GroupChooserList } from './GroupChooserList';
import type { GroupChoice } from './groupChoice';

interface GroupChooserSheetProps extends GroupChoice {
  readonly selectedGroup?: UserGroupRecord | null;
  /**
   * Doesn't close the sheet: the owner has to do that, as `GroupChooser` does in its `choose`.
   */
  readonly onGroupChange: (group: UserGroupRecord | null) => void;
  readonly onClose: () => void;
}

/** More groups than these are searched for. */
const FEW = 11;

/**
 * Keeps the search text below the sheet, so typing renders the content again without the sheet
 * around it. The text is lost when the sheet is unmounted. With 11 groups there is no field, with
 * 12 there is.
 */
function SearchedGroups({
  groups,
  design,
  selectedGroup,
  onGroupChange,
}: Omit<GroupChooserSheetProps, 'onClose'>) {
  const t = useTranslation();
  const [search, setSearch] = useState('');
  return (
    <>
      <View style={styles.top}>
        <SectionTitle title={t('global-user:groups.filter')} barColor={design.mainColor} />
        {groups.length > FEW && (
          <SearchField value={search} onChange={setSearch} onReset={() => setSearch('')} />
        )}
      </View>
      <GroupChooserList
        groups={filterGroupsByNameSearch(groups, search)}
        design={design}
        selectedGroup={selectedGroup}
        onItemPress={onGroupChange}
        contentContainerStyle={styles.cards}
      />
    </>
  );
}

export const GroupChooserSheet = ({ onClose, ...choice }: GroupChooserSheetProps) => (
  <BottomSheet
    label={useTranslation()('global-user:groups.filter')}
    height={450}
    onSwipeClose={onClose}
    onOverlayPress={onClose}
    keyboardAvoidingViewEnabled
  >
    <SearchedGroups {...choice} />
  </BottomSheet>
);

const styles = StyleSheet.create({
  top: { paddingHorizontal: 16, paddingBottom: 8, gap: 12 },
  cards: { paddingHorizontal: 16, paddingTop: 2, paddingBottom: 16 },
});
