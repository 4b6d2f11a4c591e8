/** Coverage: which of the platform's files a play calls. The engine counts; the bundle's source map gives the names. */
import { appendFileSync, readFileSync } from 'node:fs';
import { Session } from 'node:inspector/promises';
import { SourceMap } from 'node:module';

/** What the bundler adds to a module: they run when it is merely loaded. */
const ADDED = /^(get|_interop\w+)$/;

/** Call it before the bundle runs. The returned function adds to a file beside the bundle where the called functions begin. */
export async function countCalls(bundle: string): Promise<() => Promise<void>> {
  const session = new Session();
  session.connect();
  await session.post('Profiler.enable');
  await session.post('Profiler.startPreciseCoverage', { callCount: false, detailed: false });
  return async () => {
    const { result } = await session.post('Profiler.takePreciseCoverage');
    const functions = result.find(({ url }) => url.endsWith(bundle))?.functions ?? [];
    const called = functions.filter(
      ({ functionName, ranges }) => ranges[0]?.count && !ADDED.test(functionName),
    );
    appendFileSync(`${bundle}.calls`, called.map(({ ranges }) => `${ranges[0]?.startOffset}\n`).join(''));
  };
}

const PLATFORM = '/packages/platform/src/';

/** The files in the bundle that hold a function, of which none was called in any play. */
export function uncalledPlatformFiles(bundle: string): readonly string[] {
  const text = readFileSync(bundle, 'utf8');
  const payload = JSON.parse(readFileSync(`${bundle}.map`, 'utf8'));
  const map = new SourceMap(payload);
  const sources: readonly string[] = payload.sources;
  const left = new Set(
    sources.filter((name, i) => name.includes(PLATFORM) && /=>|function/.test(payload.sourcesContent[i])),
  );

  const starts = readFileSync(`${bundle}.calls`, 'utf8').trim().split('\n').map(Number);
  let line = 0;
  let lineStart = 0;
  for (const start of starts.sort((a, b) => a - b)) {
    for (
      let end = text.indexOf('\n', lineStart);
      end >= 0 && end < start;
      end = text.indexOf('\n', lineStart)
    ) {
      line += 1;
      lineStart = end + 1;
    }
    const isModuleItself = text.startsWith('__d(', start - 4);
    const entry = map.findEntry(line, start - lineStart);
    if (!isModuleItself && 'originalSource' in entry && entry.generatedLine === line)
      left.delete(entry.originalSource);
  }
  return [...left].map((name) => name.slice(name.indexOf(PLATFORM) + PLATFORM.length)).sort();
}
