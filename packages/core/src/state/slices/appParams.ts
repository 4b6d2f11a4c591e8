export type AppParamsState = Readonly<Record<string, unknown>>;

export const initialAppParams: AppParamsState = {};
