import { Immer } from 'immer';

/**
 * Changes a record deep inside as if in place, and gives the changed copy; untouched parts stay the same objects.
 * Nothing is frozen: records also pass through code that still holds and changes them.
 */
export const { produce } = new Immer({ autoFreeze: false });
