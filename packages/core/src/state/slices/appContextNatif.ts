export type AppContextNatifState = Readonly<Record<string, unknown>>;

export const initialAppContextNatif: AppContextNatifState = {};
