import type { Locator, Page } from 'playwright-core';
import { expect } from 'vitest';
import { sizeOfMedia } from './sizeOfMedia';

const FILMS = ['lift-a-box', 'prune-a-rose', 'round-the-shop', 'water-seedlings'];

/** The players inside a part of the page, as a test sees and works them. */
export function playerIn(area: Page | Locator) {
  const videos = async () => {
    const players = await area.locator('video').evaluateAll((all: HTMLVideoElement[]) =>
      Promise.all(
        all.map(async ({ src, currentTime, paused, muted }) => {
          const copy = src.startsWith('blob:') ? await fetch(src).then((file) => file.blob()) : undefined;
          return { src, currentTime, paused, muted, size: copy?.size };
        }),
      ),
    );
    // A copy's address doesn't name the film.
    const filmOf = (size: number) => FILMS.find((name) => sizeOfMedia(`films/${name}.mp4`) === size);
    return players.map(({ size, src, ...player }) => ({
      ...player,
      src: size ? `${src} ${filmOf(size)}` : src,
    }));
  };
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
