import { DatePicker } from '@meridane/platform/datePicker';
import { isIos } from '@meridane/platform/device';
import { useRef, useState } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { Button } from '../../../components/buttons/Button';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { eighteenYearsBefore, sentDate, shownDate } from './localDate';
import { PlainField } from './PlainField';

interface ExtDataDateFieldProps {
  readonly label: string;
  readonly onChange: (value: string) => void;
}

/** A date that is picked; its field takes no typing. */
export function ExtDataDateField({ label, onChange }: ExtDataDateFieldProps) {
  const t = useTranslation();
  const [date, setDate] = useState<Date>();
  const [isOpen, setIsOpen] = useState(false);
  const field = useRef<TextInput>(null);
  const proposed = date ?? eighteenYearsBefore(new Date());

  const choose = (chosen: Date) => {
    setDate(chosen);
    onChange(sentDate(chosen));
    if (!isIos()) setIsOpen(false);
  };

  if (!isOpen) {
    return (
      <PlainField
        ref={field}
        placeholder={`${label}- YYYY-MM-DD`}
        value={date ? shownDate(date) : ''}
        showSoftInputOnFocus={false}
        caretHidden
        onFocus={() => {
          field.current?.blur();
          setIsOpen(true);
        }}
      />
    );
  }
  const picker = (
    <DatePicker
      label={label}
      value={proposed}
      onChange={choose}
      onDismiss={isIos() ? undefined : () => setIsOpen(false)}
    />
  );
  if (!isIos()) return <View style={styles.place}>{picker}</View>;
  return (
    <View style={styles.inline}>
      {picker}
      <View style={styles.bar}>
        <Button
          label={t('global-user:ok')}
          onPress={() => {
            // The wheels tell of a date only once they are turned.
            choose(proposed);
            setIsOpen(false);
          }}
          bgColor="white"
          textColor="black"
          wrapperHeight={40}
          customStyle={styles.button}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // As high as the field: what stands below it must not move.
  place: { height: 40, marginBottom: 14 },
  inline: { marginBottom: 14, backgroundColor: 'white' },
  bar: { height: 40, alignItems: 'flex-end' },
  button: { maxHeight: 40, borderRadius: 10 },
});
