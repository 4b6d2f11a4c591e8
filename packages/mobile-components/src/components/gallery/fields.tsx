import { type ComponentType, useState } from 'react';
import { CompactSearchField } from '../fields/CompactSearchField';
import { SearchField } from '../fields/SearchField';
import type { SearchFieldProps } from '../fields/SearchInput';
import type { Family } from './family';

interface TypedFieldProps {
  readonly Field: ComponentType<SearchFieldProps>;
  readonly start?: string;
}

function TypedField({ Field, start = '' }: TypedFieldProps) {
  const [value, setValue] = useState(start);
  return <Field value={value} onChange={setValue} onReset={() => setValue('')} style={{ width: 270 }} />;
}

const states = (Field: ComponentType<SearchFieldProps>) => ({
  empty: <TypedField Field={Field} />,
  'with a text': <TypedField Field={Field} start="First aid" />,
  'with a hint of its own': <Field placeholder="Find a user" style={{ width: 270 }} />,
});

export const fields: Family = {
  title: 'Fields',
  ground: 'white',
  controls: () => ({
    SearchField: states(SearchField),
    CompactSearchField: states(CompactSearchField),
  }),
};
