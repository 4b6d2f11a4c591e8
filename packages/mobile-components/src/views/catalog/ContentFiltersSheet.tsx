import type { Design } from '@meridane/core/design/records';
import type { Translate } from '@meridane/core/i18n/translate';
import type { FilterKey } from '@meridane/core/state/slices/appContextNatif';
import { useWindowDimensions } from 'react-native';
import { useTranslation } from '../../components/i18n/useTranslation';
import { BottomSheet } from '../../components/sheets/BottomSheet';
import { ContentFiltersWithKey } from './filters/ContentFiltersPanel';

export interface ContentFiltersSheetProps {
  readonly filterKey: FilterKey;
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
  readonly onClose: () => void;
  /** Only lessons whose title holds it are counted. */
  readonly searchValue?: string;
  readonly hideTypeFilter?: boolean;
}

/** What a screen reader says of a button that opens the sheet, its badge included. */
export const filtersLabel = (t: Translate, nbFilters: number): string =>
  t('global-user:filters') + (nbFilters > 0 ? `, ${nbFilters}` : '');

/** The filters of a list on phones and tablets. Every change is stored at once. */
export function ContentFiltersSheet({ onClose, ...panel }: ContentFiltersSheetProps) {
  const t = useTranslation();
  const { height } = useWindowDimensions();
  return (
    <BottomSheet
      label={t('global-user:filters')}
      height={height}
      onSwipeClose={onClose}
      onOverlayPress={onClose}
    >
      <ContentFiltersWithKey {...panel} onApply={onClose} />
    </BottomSheet>
  );
}
