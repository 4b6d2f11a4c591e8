export const PERMISSIONS = {
  CAMERA: 'camera',
  MEDIA_LIBRARY: 'mediaLibrary',
  MICROPHONE: 'microphone',
} as const;
export type PermissionName = (typeof PERMISSIONS)[keyof typeof PERMISSIONS];

/** "blocked": only the system settings can grant it; "unavailable": the device has no such thing. */
export type PermissionStatus = 'granted' | 'denied' | 'blocked' | 'unavailable';
