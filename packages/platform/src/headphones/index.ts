import { requireOptionalNativeModule } from 'expo';

/** Our own, in `app/modules/headphones`. */
interface Headphones {
  addListener(event: 'onGone', listener: () => void): { remove(): void };
}

/**
 * Calls the listener when headphones are pulled out, or out of reach, until the returned function is called. Players pause
 * then; those of an iPhone do so by themselves, and it has no such module.
 */
export function onHeadphonesGone(listener: () => void): () => void {
  const headphones = requireOptionalNativeModule<Headphones>('Headphones');
  const subscription = headphones?.addListener('onGone', listener);
  return () => subscription?.remove();
}
