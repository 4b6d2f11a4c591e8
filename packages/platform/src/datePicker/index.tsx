import DateTimePicker from '@react-native-community/datetimepicker';
import { useLayoutEffect, useRef, useState } from 'react';
import { Platform } from 'react-native';
import type { DatePickerProps } from './types';

export type { DatePickerProps };

/** A dialog on Android; on iOS a part of the page. */
export function DatePicker({ value, onChange, onDismiss, label }: DatePickerProps) {
  const told = useRef({ onChange, onDismiss });
  useLayoutEffect(() => {
    told.current = { onChange, onDismiss };
  });
  // An open dialog goes back to its first date whenever it is given something new.
  const [dialog] = useState(() => ({
    value,
    onValueChange: (_event: unknown, date: Date) => told.current.onChange(date),
    onDismiss: () => told.current.onDismiss?.(),
  }));
  return Platform.OS === 'ios' ? (
    <DateTimePicker {...dialog} value={value} mode="date" display="spinner" accessibilityLabel={label} />
  ) : (
    <DateTimePicker {...dialog} mode="date" />
  );
}
