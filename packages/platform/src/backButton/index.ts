import { BackHandler } from 'react-native';

/**
 * Calls the handler at each press of the phone's back button, until the returned function is called. The one added
 * last is asked first; a handler that gives true has dealt with the press.
 */
export function onBackButton(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
}
