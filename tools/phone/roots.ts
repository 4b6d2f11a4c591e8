/** The app's screen on a played phone, which the phone may make anew while the script lives on. */
import { setTimeout } from 'node:timers';
import { isIos } from './arguments';
import { call } from './bridge';
import { screen } from './device';
import { createActivity } from './push';
import { bringToFront } from './renderer';
import { setAppState } from './system';

let root = 1;

export function startRoot(): void {
  bringToFront(root);
  call('AppRegistry').runApplication('main', { rootTag: root, initialProps: {}, fabric: true });
}

const aMoment = () => new Promise((resolve) => setTimeout(resolve, 100));

async function startNext(): Promise<void> {
  root += 10;
  if (!isIos) createActivity();
  startRoot();
  await aMoment();
  // Until now Android has turned the activity before, or none.
  if (!isIos) screen.lock = 'none';
  setAppState('active');
}

const end = (old: number): void => Reflect.get(globalThis, 'RN$stopSurface')(old);

/** As for another size of the display, or when an iPhone connects the app's scene again. */
export async function replaceScreen(appears: () => Promise<unknown>): Promise<void> {
  const old = root;
  setAppState('background');
  await startNext();
  await appears();
  // Android ends the old root only when it finds time, and an iPhone never does.
  if (!isIos) end(old);
}

/** Android does so with an app that plays a podcast, or has just been left. */
export async function closeScreenAndReturn(): Promise<void> {
  setAppState('background');
  end(root);
  await aMoment();
  await startNext();
}

/** Android may do so before the app's first root has drawn anything. */
export async function replaceFirstScreen(): Promise<void> {
  // Its effects are still to come after the second turn.
  for (const _turn of [1, 2]) await new Promise((resolve) => setTimeout(resolve));
  await closeScreenAndReturn();
}
