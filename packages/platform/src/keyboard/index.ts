import { Keyboard, Platform } from 'react-native';

/** iOS tells beforehand, so that the page can move together with the keyboard. */
const [SHOWN, HIDDEN] =
  Platform.OS === 'ios'
    ? (['keyboardWillShow', 'keyboardWillHide'] as const)
    : (['keyboardDidShow', 'keyboardDidHide'] as const);

/** Tells the height of the on-screen keyboard when it comes and 0 when it goes, until the returned function is called. */
export function onKeyboardChange(listener: (height: number) => void): () => void {
  const subscriptions = [
    Keyboard.addListener(SHOWN, ({ endCoordinates }) => listener(endCoordinates.height)),
    Keyboard.addListener(HIDDEN, () => listener(0)),
  ];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
}

export const dismissKeyboard = (): void => Keyboard.dismiss();
