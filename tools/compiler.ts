/**
 * The React compiler leaves out, without a word, a component or hook that it can't follow, and that one then draws all
 * its children again each time. `npm run compiler` names them; `npm run compiler -- views/home` those of some paths.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { transformSync } from '@babel/core';
import compiler, { type LoggerEvent } from 'babel-plugin-react-compiler';
import { ROOT } from './programs';
import { appSources } from './sources';

/** Of functions that are arguments, it looks only at those of React's own two. */
const WRAPPED = /= (?!memo\b|forwardRef\b)\w+\(\s*function ([A-Z]\w*)/g;

/** What the compiler skips in one file, each with its reason. A function that says 'use no memo' is let be. */
export function skippedIn(file: string, text: string): readonly string[] {
  const skipped = new Set<string>();
  const lines = text.split('\n');
  const logEvent = (_: string | null, event: LoggerEvent) => {
    if (event.kind !== 'CompileError' && event.kind !== 'PipelineError') return;
    const start = event.fnLoc?.start.line ?? 1;
    if (saysNoMemo(lines.slice(start - 1, event.fnLoc?.end.line))) return;
    const name = /(?:function|const)\s+(\w+)/.exec(lines[start - 1] ?? '')?.[1] ?? 'a function';
    const place = event.kind === 'CompileError' ? event.detail.primaryLocation() : null;
    const line = typeof place === 'object' && place ? place.start.line : start;
    const reason = event.kind === 'CompileError' ? event.detail.reason : event.data;
    skipped.add(`${file}:${line} ${name}: ${reason}`);
  };
  transformSync(text, {
    filename: file,
    babelrc: false,
    configFile: false,
    code: false,
    parserOpts: { plugins: file.endsWith('x') ? ['typescript', 'jsx'] : ['typescript'] },
    plugins: [[compiler, { target: '19', panicThreshold: 'none', logger: { logEvent } }]],
  });
  for (const { index, 1: name } of text.matchAll(WRAPPED)) {
    const line = text.slice(0, index).split('\n').length;
    skipped.add(`${file}:${line} ${name}: an argument; it needs a declaration of its own`);
  }
  return [...skipped];
}

const saysNoMemo = (lines: readonly string[]) => lines.some((line) => line.trim() === "'use no memo';");

const MAY_DRAW = /\buse[A-Z]|\/>|<\//;

export const skippedFunctions = (paths: readonly string[] = []): readonly string[] =>
  appSources()
    .filter((file) => paths.length === 0 || paths.some((path) => file.includes(path)))
    .flatMap((file) => {
      const text = readFileSync(join(ROOT, file), 'utf8');
      return MAY_DRAW.test(text) ? skippedIn(file, text) : [];
    });

if (process.argv[1] === join(ROOT, 'tools/compiler.ts')) {
  const skipped = skippedFunctions(process.argv.slice(2));
  console.log(skipped.join('\n') || 'The compiler skips nothing.');
  process.exitCode = skipped.length > 0 ? 1 : 0;
}
