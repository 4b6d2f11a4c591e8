import type { Design } from '@meridane/core/design/records';
import { hasLxpOption } from '@meridane/core/design/switches';
import type { FilterKey } from '@meridane/core/state/slices/appContextNatif';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useAppSelector } from '../../components/state/hooks';
import { CategoryChooserWithFilterKey } from './sidebar/CategoryChooser';
import { ContentFiltersWithKey } from './sidebar/ContentFiltersCard';

interface CatalogFiltersSidebarProps {
  readonly filterKey: FilterKey;
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
  readonly hideCategory?: boolean;
  readonly hideSocialFilter?: boolean;
  readonly hideTypeFilter?: boolean;
}

/** The filters of a list on a desktop. */
export function CatalogFiltersSidebar({
  hideCategory,
  hideSocialFilter,
  hideTypeFilter,
  ...set
}: CatalogFiltersSidebarProps) {
  const { height } = useWindowDimensions();
  return (
    <View style={styles.cards}>
      {!hideCategory && <CategoryChooserWithFilterKey {...set} style={{ maxHeight: height / 2 }} />}
      <ContentFiltersWithKey {...set} hideSocialFilter={hideSocialFilter} hideTypeFilter={hideTypeFilter} />
    </View>
  );
}

/** As it stands beside a list of lessons: sorting is left to the list, and only some organisations have learning types. */
export function LessonsSidebar(props: Pick<CatalogFiltersSidebarProps, 'filterKey' | 'design'>) {
  const hasTypes = useAppSelector(hasLxpOption);
  return <CatalogFiltersSidebar {...props} hideSocialFilter hideTypeFilter={!hasTypes} />;
}

const styles = StyleSheet.create({ cards: { paddingTop: 20 } });
