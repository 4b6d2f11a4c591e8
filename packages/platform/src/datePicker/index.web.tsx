import { createElement, type FocusEvent } from 'react';
import type { DatePickerProps } from './types';

export type { DatePickerProps };

const two = (part: number): string => String(part).padStart(2, '0');

const textOf = (date: Date): string =>
  `${String(date.getFullYear()).padStart(4, '0')}-${two(date.getMonth() + 1)}-${two(date.getDate())}`;

/** See the phone's module: the browser's own field for a date. */
export const DatePicker = ({ value, onChange, onDismiss, label }: DatePickerProps) =>
  createElement('input', {
    type: 'date',
    'aria-label': label,
    autoFocus: true,
    defaultValue: textOf(value),
    style: { height: 40, padding: '0 10px', border: 0, font: 'inherit', fontSize: 16, background: 'white' },
    // Typing goes through the dates on the way to the one that is meant.
    onBlur: ({ target }: FocusEvent<HTMLInputElement>) => {
      const [year, month, day] = target.value.split('-').map(Number);
      if (year && month && day && target.value !== textOf(value)) onChange(new Date(year, month - 1, day));
      else onDismiss?.();
    },
  });
