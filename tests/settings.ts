/*
 * Gives tests their ways into the running app and the test server's people. Everything that reads
 * or changes the app goes through the `meridane` global in the page, and `dataFetched` is awaited
 * before a page is opened or a run begun, so that late loading does not disturb it.
 */
import type { RootState } from '@meridane/core/state/rootState';
import type { MenuRoute } from '@meridane/mobile-components/navigation/navigators';
import { roses } from '@meridane/server/content/lessons/roses';
import type { LearningServer } from '@meridane/server/server';
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { typeLogin } from '../tools/browser';
import { expectPage } from './login';

/** Reads the app's state; `select` runs in the page, and knows nothing of the test. */
export async function stateOf<T>(page: Page, select: (state: RootState) => T): Promise<T> {
  // The state stays in the page as a handle, and `select` runs on it there, so just its result has
  // to be serialised.
  const state = await page.evaluateHandle(() => meridane.getDispatch()((_, getState) => getState()));
  return state.evaluate(select);
}

/** Until then, the modals that come by themselves may go again. */
export async function dataFetched(page: Page): Promise<void> {
  await expect.poll(() => stateOf(page, ({ userGroups }) => userGroups.status)).toBe('loading-success');
  await expect
    .poll(() => stateOf(page, ({ appContextNatif }) => appContextNatif['global-loading']))
    .toBe(false);
}

export async function openMenuPage(page: Page, name: MenuRoute): Promise<void> {
  await dataFetched(page);
  await page.evaluate((route) => meridane.getDispatch()(meridane.actions.goToDrawerPage(route)), name);
  await expectPage(page, name);
}

export function personOf({ state }: LearningServer, role: string) {
  const person = state.content.people.find((each) => each.role === role);
  if (!person) throw new Error(`The content has no ${role}`);
  return person;
}

export const logInAs = (page: Page, server: LearningServer, role: string) =>
  typeLogin(page, personOf(server, role));

/** Begins a lesson whose record never reaches the server. */
export async function holdUnsentRun(page: Page, server: LearningServer): Promise<void> {
  // Must be in force before the lesson starts, or its record could still get through.
  server.disturb('POST /user/active-lessons', { kind: 'lose', when: 'before' });
  await dataFetched(page);
  await page.evaluate((lessonId) => meridane.startLesson(lessonId), roses._id);
}
