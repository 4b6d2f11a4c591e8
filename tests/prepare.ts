import type { TestProject } from 'vitest/node';
import { ensureChromium } from '../tools/browser';
import { browserBundle } from '../tools/bundle';

declare module 'vitest' {
  export interface ProvidedContext {
    /** Folder of the app's browser bundle, or why there is none. */
    bundle: { readonly folder: string } | { readonly problem: string };
  }
}

/** A bundle that cannot be made fails the tests that open the app, and no others. */
export default async function prepare(project: TestProject): Promise<void> {
  try {
    ensureChromium();
    project.provide('bundle', { folder: await browserBundle() });
  } catch (error) {
    project.provide('bundle', { problem: error instanceof Error ? error.message : String(error) });
  }
}
