import * as SecureStore from 'expo-secure-store';

// Readable while the phone is locked, for a start in the background; never carried over to another phone.
const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

/** Names may hold letters, digits, ".", "-" and "_". */
export const getSecret = (name: string): Promise<string | null> => SecureStore.getItemAsync(name, options);

export const setSecret = (name: string, value: string): Promise<void> =>
  SecureStore.setItemAsync(name, value, options);

export const deleteSecret = (name: string): Promise<void> => SecureStore.deleteItemAsync(name, options);
