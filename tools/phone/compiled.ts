/** A phone gets the app's script compiled. This engine compiles a function at its first call, or has it in its code cache. */
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { Script } from 'node:vm';

/** Only later runs with the same flags for the engine take what this one keeps; each adds what it was the first to call. */
export function runBundle(path: string): { readonly keepCompiled: () => void } {
  const kept = `${path}.compiled`;
  const cachedData = existsSync(kept) ? readFileSync(kept) : undefined;
  const script = new Script(readFileSync(path, 'utf8'), { filename: path, cachedData });
  script.runInThisContext();
  return { keepCompiled: () => writeFileSync(kept, script.createCachedData()) };
}
