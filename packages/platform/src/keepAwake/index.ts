import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';

let holds = 0;

/** Holds a wake lock until the returned function is called. A browser may refuse; the screen then sleeps as ever. */
export function keepScreenAwake(): () => void {
  holds += 1;
  const tag = `meridane-${holds}`;
  const granted = activateKeepAwakeAsync(tag);
  granted.catch(() => undefined);
  return () => {
    granted.then(() => deactivateKeepAwake(tag)).catch(() => undefined);
  };
}
