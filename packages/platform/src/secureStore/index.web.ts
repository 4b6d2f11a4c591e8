// A reload keeps a secret, a closed tab ends it.
const key = (name: string): string => `secret.${name}`;

export const getSecret = async (name: string): Promise<string | null> => sessionStorage.getItem(key(name));

export const setSecret = async (name: string, value: string): Promise<void> =>
  sessionStorage.setItem(key(name), value);

export const deleteSecret = async (name: string): Promise<void> => sessionStorage.removeItem(key(name));
