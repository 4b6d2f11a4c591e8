import DateTimePicker from '@react-native-community/datetimepicker';
import { useLayoutEffect, useRef, useState } from 'react';
import { Platform } from 'react-native';
import type { DatePickerProps } from './types';

export type { DatePickerProps };

/**
 * The picker knows how far the country was from universal time on each day, a phone's script engine only how far it is today:
 * a midnight of long ago would come as the day before. So they tell each other days by their noon in universal time.
 */
const toPicker = (day: Date): Date =>
  new Date(Date.UTC(day.getFullYear(), day.getMonth(), day.getDate(), 12));
const fromPicker = (noon: Date): Date =>
  new Date(noon.getUTCFullYear(), noon.getUTCMonth(), noon.getUTCDate(), 12);

/** A dialog on Android; on iOS a part of the page. */
export function DatePicker({ value, onChange, onDismiss, label }: DatePickerProps) {
  const told = useRef({ onChange, onDismiss });
  useLayoutEffect(() => {
    told.current = { onChange, onDismiss };
  });
  // An open dialog goes back to its first date whenever it is given something new.
  const [dialog] = useState(() => ({
    value: toPicker(value),
    timeZoneName: 'GMT',
    onValueChange: (_event: unknown, date: Date) => told.current.onChange(fromPicker(date)),
    onDismiss: () => told.current.onDismiss?.(),
  }));
  return Platform.OS === 'ios' ? (
    <DateTimePicker
      {...dialog}
      value={toPicker(value)}
      mode="date"
      display="spinner"
      accessibilityLabel={label}
    />
  ) : (
    <DateTimePicker {...dialog} mode="date" />
  );
}
