import { type RefObject, useEffect, useRef } from 'react';
import type { TextInput } from 'react-native';
import type { LoginStep } from '../loginSteps';

/** Opens the keyboard for a field as soon as its step is there. */
export function useFocusAtStep(currentStep: LoginStep, step: LoginStep): RefObject<TextInput | null> {
  const field = useRef<TextInput>(null);
  const isThere = currentStep === step;
  useEffect(() => {
    if (isThere) field.current?.focus();
  }, [isThere]);
  return field;
}
