/*
 * Checks the layout rules and the permission flow against stubbed browser globals. The layout
 * selectors read the size kept in the state, while `getMainContentWidth` asks the live window, so
 * each case sets both. The permission tests put a small `navigator` in place whose answers change
 * once a prompt has been granted.
 */
import { firstValueFrom, lastValueFrom } from 'rxjs';
import { afterEach, describe, expect, it, vi } from 'vitest';
import { initialState } from '../state/rootState';
import { getMainContentWidth, isDesktop, isLargeScreen, isTabletteMode } from './layout';
import { askPermissions, checkPermissions } from './permissions';

afterEach(() => vi.unstubAllGlobals());

describe('layout', () => {
  // In landscape the room is the width plus 20 when no bar takes anything away. So 1280 gives 1300
  // / 2 - 20 = 630, and 1024 gives 676, capped at 650. A height of 500 still counts as low, which
  // is why 800 x 500 is not large and keeps its full width.
  it.each([
    { width: 1024, height: 768, modes: ['large', 'tablet'], column: 650 },
    { width: 1280, height: 800, modes: ['large', 'desktop'], column: 630 },
    { width: 740, height: 1000, modes: [], column: 740 },
    { width: 800, height: 500, modes: [], column: 800 },
  ])('of a window of $width x $height', ({ width, height, modes, column }) => {
    vi.stubGlobal('innerWidth', width);
    vi.stubGlobal('innerHeight', height);
    const appContextNatif = { ...initialState.appContextNatif, windowDimensions: { width, height } };
    const state = { ...initialState, appContextNatif };
    const found = { large: isLargeScreen(state), tablet: isTabletteMode(state), desktop: isDesktop(state) };
    expect(Object.entries(found).flatMap(([mode, on]) => (on ? mode : []))).toEqual(modes);
    expect(getMainContentWidth()).toBe(column);
  });
});

describe('permissions', () => {
  /** A browser whose user has answered, or is asked and grants. */
  function browser(states: Record<string, PermissionState>) {
    const getUserMedia = vi.fn(async ({ video }: MediaStreamConstraints) => {
      // Remembers the grant, so that a later query for the same name sees it.
      states[video ? 'camera' : 'microphone'] = 'granted';
      return { getTracks: () => [] };
    });
    vi.stubGlobal('navigator', {
      mediaDevices: { getUserMedia },
      permissions: { query: async ({ name }: { name: string }) => ({ state: states[name] }) },
    });
    return getUserMedia;
  }

  it('are not asked for while one of them is blocked', async () => {
    const prompt = browser({ camera: 'prompt', microphone: 'denied' });
    // One blocked permission outweighs the camera that could still be asked for, and the user is
    // spared a prompt that can't lead to a full grant.
    expect(await firstValueFrom(askPermissions(['camera', 'microphone']))).toBe('blocked');
    expect(prompt).not.toHaveBeenCalled();
  });

  it('are asked for one after the other', async () => {
    const prompt = browser({ camera: 'prompt', microphone: 'prompt' });
    expect(await firstValueFrom(askPermissions(['camera', 'microphone']))).toBe('granted');
    expect(prompt.mock.calls.map(([{ video }]) => video)).toEqual([true, false]);
  });

  it('have no status without a name', async () => {
    // `forkJoin` of an empty list completes without a value, on which `lastValueFrom` would reject
    // if it had no default.
    expect(await lastValueFrom(checkPermissions([]), { defaultValue: 'nothing' })).toBe('nothing');
  });
});
