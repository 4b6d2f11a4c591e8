import type { View } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

const led = vi.hoisted((): unknown[] => []);
vi.mock('react-native', () => ({
  AccessibilityInfo: { sendAccessibilityEvent: (view: unknown) => led.push(view) },
}));
const { enterModal, enterPage } = await import('./index.ts');

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** The phone's module only hands views on. */
const view = (name: string): View => JSON.parse(`{ "name": "${name}" }`);
const ledTo = () => {
  vi.runAllTimers();
  return led.splice(0);
};

test('a screen reader is led to what has opened and stays', () => {
  const [page, inner, modal] = [view('page'), view('inner'), view('modal')];
  enterPage(inner);
  const leave = enterPage(page);
  expect(led).toEqual([]);
  leave();
  expect(ledTo()).toEqual([inner]);

  // It was gone before anybody could read it. A modal that opens with it lies over it.
  const close = enterModal(modal, () => undefined);
  enterPage(page);
  expect(ledTo()).toEqual([modal]);
  close();
  enterPage(page);
  enterPage(inner);
  expect(ledTo()).toEqual([page]);
  enterPage(page);
  expect(ledTo()).toEqual([]);
});
