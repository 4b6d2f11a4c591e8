/*
 * Shows the options of one filter in a modal box, over an overlay that closes it. `filterName`
 * picks an entry of `MAIN_FILTERS_DATA`, which supplies the title, the label of the row for all
 * and the field to read from `filters`. Choices go straight from `FilterList` to the caller, and
 * nothing is kept here, so the caller must pass new `filters` for another row to be marked.
 */
import { MAIN_FILTERS_DATA } from '@meridane/core/lessons/lists/filterVocabulary';
import type { FilterSet } from '@meridane/core/state/slices/appContextNatif';
import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../buttons/ActionButton';
import { TEXT_COLOR } from '../design/colors';
import { useDesign } from '../design/useDesign';
import { useTranslation } from '../i18n/useTranslation';
import { Overlay } from '../modals/Overlay';
import { PlatformModal } from '../modals/PlatformModal';
import { Text } from '../text/Text';
import { FilterList } from './FilterList';
import type { FilterOption, FilterValue } from './filterOptions';

type ChosenFilter = keyof typeof MAIN_FILTERS_DATA;

interface FiltersChooserModalProps {
  readonly filterName: ChosenFilter;
  /** What the screen filters by now. */
  readonly filters: FilterSet;
  /** The values to choose from, in the order of display. */
  readonly activeFilters: readonly FilterOption[];
  /** Gets nothing when all values are wanted. */
  readonly onFilterChange: (value: FilterValue | null) => void;
  /** Without it there is no button to reset. */
  readonly onReset?: (filter: ChosenFilter) => void;
  /**
   * Called by a press on the overlay and when the modal asks to close, as with Android's back
   * button. Choosing a value or resetting doesn't call it.
   */
  readonly onClose: () => void;
}

/**
 * Merges the name 'filters-modal' and its props into core's `PortalProps`. This concerns types
 * only: nothing is registered at run time.
 */
declare module '@meridane/core/portals/portals' {
  interface PortalProps {
    readonly 'filters-modal': FiltersChooserModalProps;
  }
}

/** Offers the values of one filter. Who opens it stores the choice and takes the modal away. */
export function FiltersChooserModal({
  filterName,
  filters,
  activeFilters,
  onFilterChange,
  onReset,
  onClose,
}: FiltersChooserModalProps) {
  const t = useTranslation();
  const design = useDesign();
  // `field` is the entry's own `value`; it, and not `filterName`, is the key into `filters` and
  // what `onReset` gets.
  const { value: field, labelKey, defaultLabelKey } = MAIN_FILTERS_DATA[filterName];
  return (
    <PlatformModal aria-label={t(labelKey)} transparent animationType="fade" onRequestClose={onClose}>
      <View style={styles.layer}>
        <Overlay onPress={onClose} label={t('global-user:close')} />
        <View style={styles.box}>
          <Text accessibilityRole="header" style={styles.title}>
            {t(labelKey)}
          </Text>
          <FilterList
            filters={activeFilters}
            activeValue={filters[field]}
            onFilterChange={onFilterChange}
            selectAllLabel={t(defaultLabelKey)}
            design={design}
            style={styles.list}
          />
          {onReset && (
            <ActionButton
              text={t('global-user:resetFilters')}
              bgColor="white"
              textColor="#E7503B"
              onPress={() => onReset(field)}
            />
          )}
        </View>
      </View>
    </PlatformModal>
  );
}

/**
 * The box stops growing at its maximum: 95% of a width of 400 is 380, but a width of 1000 gives
 * 600, not 950. Its height doesn't depend on the rows, so the list with `flex: 1` fills what title
 * and button leave, and scrolls within it.
 */
const styles = StyleSheet.create({
  layer: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  box: {
    width: '95%',
    maxWidth: 600,
    height: '95%',
    maxHeight: 500,
    gap: 14,
    padding: 20,
    borderRadius: 12,
    backgroundColor: 'white',
  },
  title: { fontSize: 20, fontWeight: '700', color: TEXT_COLOR },
  list: { flex: 1 },
});
