export type WidgetsState = Readonly<Record<string, unknown>>;

export const initialWidgets: WidgetsState = {};
