/** See the phone's module. Node draws nothing either. */
export const isDrawn = (): boolean =>
  typeof document !== 'undefined' && document.visibilityState === 'visible';
