import type { CategoryRecord } from '@meridane/core/categories/records';
import { CategoryChooserItem } from './CategoryChooserItem';
import { ChooserBox } from './ChooserBox';

interface CategoryChooserModalProps {
  /** In the order of display. */
  readonly categories: readonly CategoryRecord[];
  readonly activeCategoryId?: string | null;
  /** Called once the modal has closed, as `onClose` is; null when the chosen category was pressed again. */
  readonly onChoose?: (category: CategoryRecord | null) => void;
  readonly onClose?: () => void;
}

declare module '@meridane/core/portals/portals' {
  interface PortalProps {
    readonly 'category-modal': CategoryChooserModalProps;
  }
}

export const CategoryChooserModal = ({
  categories,
  activeCategoryId,
  onChoose,
  onClose,
}: CategoryChooserModalProps) => (
  <ChooserBox<CategoryRecord, CategoryRecord | null>
    entries={categories}
    keyOf={({ _id }) => _id}
    nameOf={({ name }) => name}
    maxWidth={420}
    onChoose={onChoose}
    onClose={onClose}
    draw={(category, index, choose) => {
      const isSelected = category._id === activeCategoryId;
      const isBelow = !!activeCategoryId && !!category._parentIds?.includes(activeCategoryId);
      return (
        <CategoryChooserItem
          category={category}
          isSelected={isSelected}
          isActive={isSelected || isBelow}
          isFirst={index === 0}
          onPress={choose}
        />
      );
    }}
  />
);
