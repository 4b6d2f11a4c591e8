import type { ComponentType } from 'react';

export const updateId = null;

/** A page is up to date once it is loaded again. */
export const withUpdates = <P extends object>(
  Root: ComponentType<P>,
  _prepareRestart: () => Promise<boolean>,
): ComponentType<P> => Root;
