import { requireNativeModule } from 'expo';
import { isIos } from '../device';

/** Our own, in `app/modules/headphones`. */
interface Headphones {
  addListener(event: 'onGone', listener: () => void): { remove(): void };
}

/**
 * Calls the listener when headphones are pulled out, or out of reach, until the returned function is called. Players pause
 * then; those of an iPhone do so by themselves.
 */
export function onHeadphonesGone(listener: () => void): () => void {
  if (isIos()) return () => undefined;
  const subscription = requireNativeModule<Headphones>('Headphones').addListener('onGone', listener);
  return () => subscription.remove();
}
