import type { Locator, Page } from 'playwright-core';
import { expect } from 'vitest';

/** The players inside a part of the page, as a test sees and works them. */
export function playerIn(area: Page | Locator) {
  const videos = () =>
    area
      .locator('video')
      .evaluateAll((all: HTMLVideoElement[]) =>
        all.map(({ src, currentTime, paused, muted }) => ({ src, currentTime, paused, muted })),
      );
  return {
    videos,
    /** By the keyboard, which also reaches hidden controls. */
    press: (name: string) => area.getByRole('button', { name, exact: true }).press('Enter'),
    time: () => area.getByTestId('video.time').innerText(),
    /** Waits until there is one player, and it plays from such an address. */
    async plays(address: RegExp) {
      const playing = { src: expect.stringMatching(address), paused: false, currentTime: atLeast(0.2) };
      await expect.poll(videos).toMatchObject([playing]);
    },
  };
}

export const atLeast = (least: number) => expect.toSatisfy((value: number) => value >= least);
