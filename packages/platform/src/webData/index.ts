import { requireNativeModule } from 'expo';

/** Our own, in `app/modules/web-data`. */
interface WebData {
  clear(): Promise<void>;
}

/** Deletes what web pages have stored in the app, also those that were shown in private: they sign their user out. */
export const clearWebData = (): Promise<void> => requireNativeModule<WebData>('WebData').clear();
