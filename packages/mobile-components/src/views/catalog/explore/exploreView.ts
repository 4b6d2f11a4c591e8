import type { CategoryRecord } from '@meridane/core/categories/records';
import type { Design } from '@meridane/core/design/records';
import { updateFilter } from '@meridane/core/filters/actions';
import { FILTER_KEYS } from '@meridane/core/lessons/lists/filterVocabulary';
import type { Thunk } from '@meridane/core/state/store';
import type { LongListProps } from '../../../components/lists/LongList';

/** What the tab hands to the view that it shows; all but the design goes on to the view's list. */
export interface ExploreViewProps
  extends Pick<
    LongListProps<unknown>,
    'testID' | 'scrollValue' | 'contentContainerStyle' | 'maintainVisibleContentPosition'
  > {
  readonly design: Design;
}

/** Of the card that stands for a root category. */
export interface CategoryBlockProps {
  readonly category: CategoryRecord;
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
}

/** Turns the tab to a category, or to one of its sub-categories. */
export const chooseCategory = (
  { _id }: CategoryRecord,
  filter: 'categoryId' | 'subCategoryId' = 'categoryId',
): Thunk => updateFilter({ filterKey: FILTER_KEYS.CATALOG, filter, value: _id });
