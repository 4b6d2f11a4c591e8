import DateTimePicker from '@react-native-community/datetimepicker';
import { Platform } from 'react-native';
import type { DatePickerProps } from './types';

export type { DatePickerProps };

/** A dialog on Android; on iOS a part of the page. */
export const DatePicker = ({ value, onChange, onDismiss, label }: DatePickerProps) => (
  <DateTimePicker
    value={value}
    mode="date"
    display={Platform.OS === 'ios' ? 'spinner' : 'default'}
    accessibilityLabel={label}
    onValueChange={(_, date) => onChange(date)}
    onDismiss={onDismiss}
  />
);
