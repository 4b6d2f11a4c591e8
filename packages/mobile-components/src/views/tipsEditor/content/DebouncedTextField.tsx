import { fastUpdatePersitedData } from '@meridane/core/state/persistence';
import { onAppStateChange } from '@meridane/platform/appState';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, type TextInputProps, View } from 'react-native';
import { BoxedField, FieldError, FieldLabel } from '../../../components/fields/formParts';
import { useHasFocus } from '../../../components/state/useHasFocus';
import { useTipEdition } from '../editedTip';

const PAUSE = 1000;

interface DebouncedTextFieldProps extends Omit<TextInputProps, 'onBlur'> {
  readonly label: string;
  /** The text at the start; later ones are not shown. */
  readonly value?: string;
  readonly error?: string;
  /** After a pause in the typing, and at once when the field, its page or the app is left. */
  readonly onChangeText: (text: string) => void;
}

export function DebouncedTextField({ label, value, error, onChangeText, ...field }: DebouncedTextFieldProps) {
  const { fields } = useTipEdition();
  const hasFocus = useHasFocus();
  const [text, setText] = useState(value ?? '');
  // The first text is handed on too: that is what makes a new tip a saved draft.
  const waiting = useRef<string | undefined>(text);

  const handOn = useSteadyHandler(() => {
    const typed = waiting.current;
    waiting.current = undefined;
    if (typed !== undefined) onChangeText(typed);
  });
  const type = (typed: string) => {
    waiting.current = typed;
    setText(typed);
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: each change of the text begins the pause anew
  useEffect(() => {
    const timer = setTimeout(handOn, PAUSE);
    return () => clearTimeout(timer);
  }, [text, handOn]);

  useEffect(() => {
    if (!hasFocus) return;
    fields.add(handOn);
    const stopListening = onAppStateChange((state) => {
      if (state === 'active') return;
      handOn();
      // The state may have been written for the last time just before.
      void fastUpdatePersitedData();
    });
    return () => {
      fields.delete(handOn);
      stopListening();
      handOn();
    };
  }, [hasFocus, fields, handOn]);

  return (
    <View>
      <FieldLabel aria-hidden>{label}</FieldLabel>
      <BoxedField
        {...field}
        accessibilityLabel={label}
        autoCorrect={false}
        value={text}
        onChangeText={type}
        onBlur={handOn}
      />
      <View style={styles.errorLine}>{!!error && <FieldError>{error}</FieldError>}</View>
    </View>
  );
}

const styles = StyleSheet.create({ errorLine: { height: 20, justifyContent: 'center', paddingLeft: 13 } });
