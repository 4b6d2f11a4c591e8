import { playPhone } from '@meridane/platform/device/index.web';
import { afterEach, expect, test } from 'vitest';
import { createElevationStyle, ELEVATION_STYLES, getElevationStyle } from './elevation';

afterEach(() => playPhone('android'));

test('Android only knows a height, iOS a shadow that falls down or up', () => {
  expect(createElevationStyle(4, true)).toEqual(createElevationStyle(4));
  expect(createElevationStyle(4)).toMatchObject({ elevation: 4 });
  playPhone('ios');
  expect(createElevationStyle(10)).toMatchObject({
    shadowOpacity: expect.closeTo(0.195),
    shadowRadius: expect.closeTo(8.4),
    shadowOffset: { width: 0, height: 6 },
  });
  expect(createElevationStyle(10, true)).toMatchObject({
    shadowRadius: expect.closeTo(5.4),
    shadowOffset: { width: 0, height: -6 },
  });
});

test('levels that are none stay flat; those beyond the table are computed', () => {
  expect([getElevationStyle(0), getElevationStyle('3'), getElevationStyle(Number.NaN)]).toEqual([{}, {}, {}]);
  expect(getElevationStyle(12)).toBe(ELEVATION_STYLES.lvl12);
  expect(getElevationStyle(15)).toMatchObject({ elevation: 15 });
});
