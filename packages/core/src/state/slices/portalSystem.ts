export type PortalSystemState = Readonly<Record<string, unknown>>;

export const initialPortalSystem: PortalSystemState = {};
