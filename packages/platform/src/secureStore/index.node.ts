const secrets = new Map<string, string>();

export const getSecret = async (name: string): Promise<string | null> => secrets.get(name) ?? null;

export async function setSecret(name: string, value: string): Promise<void> {
  secrets.set(name, value);
}

export async function deleteSecret(name: string): Promise<void> {
  secrets.delete(name);
}

/** What a test finds there. */
export const allSecrets = (): Readonly<Record<string, string>> => Object.fromEntries(secrets);

/** Lets tests play a new phone. */
export const forgetSecrets = (): void => secrets.clear();
