let count = 0;

export const isWindowOpen = (): boolean => count > 0;

/** Until the returned function is called. */
export function countWindow(): () => void {
  count += 1;
  return () => {
    count -= 1;
  };
}
