export type AppContextState = Readonly<Record<string, unknown>>;

export const initialAppContext: AppContextState = {};
