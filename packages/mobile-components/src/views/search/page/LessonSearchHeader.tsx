import { isDesktop } from '@meridane/core/context/layout';
import type { Design } from '@meridane/core/design/records';
import { hasLxpOption } from '@meridane/core/design/switches';
import { getNbFilters } from '@meridane/core/filters/selectors';
import { FILTER_KEYS } from '@meridane/core/lessons/lists/filterVocabulary';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { NumberBadge } from '../../../components/badges/NumberBadge';
import { HeaderBackButton } from '../../../components/buttons/HeaderBackButton';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { CompactSearchField } from '../../../components/fields/CompactSearchField';
import { WideSearchInput } from '../../../components/fields/WideSearchInput';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { FilterIcon } from '../../../components/icons/icons';
import { HeaderBar } from '../../../components/layout/HeaderBar';
import { useAppSelector } from '../../../components/state/hooks';
import { ContentFiltersSheet, filtersLabel } from '../../catalog/ContentFiltersSheet';

interface LessonSearchHeaderProps {
  readonly text: string;
  readonly onChange: (text: string) => void;
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
}

const filterKey = FILTER_KEYS.SEARCH;

export function LessonSearchHeader({ text, onChange, design }: LessonSearchHeaderProps) {
  const t = useTranslation();
  const hasSidebar = useAppSelector(isDesktop);
  const hasTypes = useAppSelector(hasLxpOption);
  const nbFilters = useAppSelector((state) => getNbFilters(state, filterKey));
  const [isSheetOpen, setSheetOpen] = useState(false);
  const field = { value: text, onChange, onReset: () => onChange('') };
  return (
    <HeaderBar style={styles.bar}>
      <HeaderBackButton color={design.mainColor} />
      {hasSidebar ? (
        <>
          <WideSearchInput {...field} design={design} style={styles.wideField} />
          <View style={styles.button} />
        </>
      ) : (
        <>
          <CompactSearchField {...field} style={styles.field} />
          <OpacityTouchable
            accessibilityLabel={filtersLabel(t, nbFilters)}
            onPress={() => setSheetOpen(true)}
            style={styles.button}
          >
            <FilterIcon fill={design.mainColor} style={styles.icon} />
            {nbFilters > 0 && (
              <NumberBadge
                number={nbFilters}
                color={design.mainColorText}
                textColor={design.mainColor}
                style={styles.badge}
              />
            )}
          </OpacityTouchable>
        </>
      )}
      {isSheetOpen && (
        <ContentFiltersSheet
          filterKey={filterKey}
          design={design}
          searchValue={text}
          hideTypeFilter={!hasTypes}
          onClose={() => setSheetOpen(false)}
        />
      )}
    </HeaderBar>
  );
}

const styles = StyleSheet.create({
  bar: { justifyContent: 'space-between' },
  field: { flex: 1, maxWidth: 400 },
  wideField: { width: 480 },
  button: { width: 50, height: 50, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 18, height: 18 },
  badge: {
    position: 'absolute',
    top: 7,
    right: 7,
    width: 15,
    height: 15,
    padding: 0,
    ...ELEVATION_STYLES.lvl2,
  },
});
