import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import type { FilterKey } from '@meridane/core/state/slices/appContextNatif';
import type { LessonListOptions } from '../../components/lessons/lessonList';
import { useTopOnChange } from '../../components/lists/useTopOnChange';
import type { LessonDetailedCardListProps } from './cards/LessonDetailedCardList';
import { LessonDetailedCardList } from './cards/LessonDetailedCardList';
import { LessonDetailedCardListHeader } from './cards/LessonDetailedCardListHeader';
import { useFilterSet } from './filters/useFilterSet';

interface LessonDetailedCardListWithFiltersProps
  extends LessonListOptions,
    Pick<LessonDetailedCardListProps, 'lessons' | 'design'> {
  readonly filterKey: FilterKey;
  readonly title?: string;
}

/** The lessons that a filter set has left, as cards whose chips narrow it further. */
export function LessonDetailedCardListWithFilters({
  filterKey,
  title,
  header,
  ...list
}: LessonDetailedCardListWithFiltersProps) {
  const { filters, setFilter } = useFilterSet(filterKey);
  const ref = useTopOnChange<JoinedLesson>(filters.subCategoryId || filters.categoryId);
  return (
    <LessonDetailedCardList
      {...list}
      ref={ref}
      showItemsSubcategoriesOfCategory={filters.categoryId}
      onItemsCategoryPress={({ _id }) => setFilter('subCategoryId', _id ?? null)}
      header={
        <>
          {header}
          <LessonDetailedCardListHeader
            filterKey={filterKey}
            title={title}
            nbLessons={list.lessons.length}
            design={list.design}
          />
        </>
      }
    />
  );
}
