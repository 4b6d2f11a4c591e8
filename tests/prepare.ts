import type { TestProject } from 'vitest/node';
import { ensureChromium } from '../tools/browser';
import { browserBundle } from '../tools/bundle';

declare module 'vitest' {
  export interface ProvidedContext {
    /** Folder of the app's browser bundle. */
    bundle: string;
  }
}

export default async function prepare(project: TestProject): Promise<void> {
  ensureChromium();
  project.provide('bundle', await browserBundle());
}
