import type { ChosenFile } from './types';

/** None when the user cancels. */
export const chooseFiles = (accept: readonly string[]): Promise<readonly ChosenFile[]> =>
  new Promise((resolve) => {
    const input = Object.assign(document.createElement('input'), { type: 'file', accept: accept.join() });
    input.addEventListener('change', () => resolve([...(input.files ?? [])]));
    input.addEventListener('cancel', () => resolve([]));
    input.click();
  });
