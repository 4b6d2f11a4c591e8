export type AvatarsState = Readonly<Record<string, unknown>>;

export const initialAvatars: AvatarsState = {};
