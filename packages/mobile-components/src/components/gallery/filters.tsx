/*
 * Shows the filter controls in their different states: a single row, a whole list and a modal
 * chooser. The family's controls function takes the design and returns elements grouped by control
 * name, then by state name. The single rows are fixed pictures whose presses do nothing, while the
 * lists keep a choice in local state so that they react to a press. The modal is drawn by an
 * Opener, which hands in the functions that close it and note the answer.
 */
import { useState } from 'react';
import { useDesign } from '../design/useDesign';
import { FilterItem } from '../filters/FilterItem';
import { FilterList } from '../filters/FilterList';
import { FiltersChooserModal } from '../filters/FiltersChooserModal';
import type { FilterOption, FilterValue } from '../filters/filterOptions';
import { LESSON_SOCIAL_FILTERS_LIST, LESSON_TYPES_DESKTOP_FILTERS_LIST } from '../filters/lessonFilterTables';
import { TagIcon } from '../icons/TagIcon';
import type { Family } from './family';
import { Opener } from './Opener';

/**
 * The value is the label in lower case, so 'Safety at work' is stored as 'safety at work'. A
 * preset category has to be written in that form, as 'paint' is below, to equal one of these
 * values.
 */
const CATEGORIES = ['Garden', 'Tools', 'Paint', 'Kitchen', 'Light', 'Wood', 'Safety at work'].map(
  (label) => ({
    value: label.toLowerCase(),
    label,
  }),
);

interface ChangingListProps {
  readonly filters: readonly FilterOption[];
  readonly start?: FilterValue;
  readonly selectAllLabel?: string;
}

/**
 * Holds the choice for a FilterList, which gets its active value from outside. The start value is
 * taken out of the props, so the spread does not pass it on, and it is read at the first render
 * only: a later change of start leaves the choice as it is.
 */
function ChangingList({ start, ...props }: ChangingListProps) {
  const design = useDesign();
  const [value, setValue] = useState<FilterValue | null>(start ?? null);
  return (
    <FilterList
      {...props}
      design={design}
      activeValue={value}
      onFilterChange={setValue}
      selectAllIcon={props.selectAllLabel ? TagIcon : undefined}
      style={{ width: 240 }}
    />
  );
}

/**
 * Builds an Opener around the chooser. The categoryId given here is fixed, so a pick shows up as a
 * note and not as a new active value. Without canReset, onReset is undefined rather than a
 * function that does nothing, so the modal can tell that there is nothing to reset.
 */
const chooser = (text: string, categoryId: string | null, canReset: boolean) => (
  <Opener
    text={text}
    draw={(close, note) => {
      // Choosing, resetting and closing all end here, so whichever way is taken leaves a note and
      // closes the modal.
      const answer = (name: string) => {
        note(name);
        close();
      };
      return (
        <FiltersChooserModal
          filterName="categoryId"
          filters={{ categoryId }}
          activeFilters={CATEGORIES}
          onFilterChange={(value) => answer(String(value))}
          onReset={canReset ? (field) => answer(`reset ${field}`) : undefined}
          onClose={() => answer('closed')}
        />
      );
    }}
  />
);

export const filters: Family = {
  title: 'Filters',
  ground: 'white',
  controls: (design) => ({
    FilterItem: {
      plain: (
        <FilterItem
          value="a"
          label="Top rated"
          isSelected={false}
          onPress={() => undefined}
          design={design}
        />
      ),
      selected: (
        <FilterItem
          value="a"
          label="Top rated"
          Icon={TagIcon}
          isSelected
          onPress={() => undefined}
          design={design}
          style={{ width: 170 }}
        />
      ),
      'selected, without a cross': (
        <FilterItem
          value="a"
          label="All"
          nbFilters={7}
          isSelected
          hideCloseIcon
          onPress={() => undefined}
          design={design}
        />
      ),
    },
    FilterList: {
      'with a row for all': (
        <ChangingList filters={LESSON_TYPES_DESKTOP_FILTERS_LIST} selectAllLabel="All learning types" />
      ),
      'a stored choice': (
        <ChangingList
          filters={LESSON_TYPES_DESKTOP_FILTERS_LIST}
          start={['digital', 'digital-mobile']}
          selectAllLabel="All learning types"
        />
      ),
      'without it': <ChangingList filters={LESSON_SOCIAL_FILTERS_LIST} start="achieved" />,
    },
    FiltersChooserModal: {
      'nothing chosen': chooser('Choose categories', null, false),
      'with a choice to reset': chooser('Change the category', 'paint', true),
    },
  }),
};
