import { isAndroid } from '@meridane/platform/device';
import { drawn } from './shadow';

/** Android knows a height, iOS the shadow itself. */
export type PhoneShadow =
  | { readonly elevation: number }
  | {
      readonly shadowOpacity: number;
      readonly shadowRadius: number;
      readonly shadowOffset: { readonly width: number; readonly height: number };
      readonly shadowColor: string;
    };

/** The shadow of a view that lies so high above the page; upwards for bars at the bottom. */
export function createElevationStyle(level: number, top = false): PhoneShadow {
  if (isAndroid()) return drawn({ elevation: level });
  return drawn({
    shadowOpacity: 0.0015 * level + 0.18,
    shadowRadius: (top ? 0.54 : 0.84) * level,
    shadowOffset: { width: 0, height: (top ? -0.6 : 0.6) * level },
    shadowColor: '#232323',
  });
}

const table = (top: boolean) =>
  ({
    lvl1: createElevationStyle(1, top),
    lvl2: createElevationStyle(2, top),
    lvl3: createElevationStyle(3, top),
    lvl4: createElevationStyle(4, top),
    lvl5: createElevationStyle(5, top),
    lvl6: createElevationStyle(6, top),
    lvl7: createElevationStyle(7, top),
    lvl8: createElevationStyle(8, top),
    lvl9: createElevationStyle(9, top),
    lvl10: createElevationStyle(10, top),
    lvl11: createElevationStyle(11, top),
    lvl12: createElevationStyle(12, top),
  }) as const;

export const ELEVATION_STYLES = table(false);
export const shadowsTop = table(true);

const isInTable = (name: string): name is keyof typeof ELEVATION_STYLES => name in ELEVATION_STYLES;

/** Flat for 0 and for what is no number: levels also come from content. */
export function getElevationStyle(level: unknown): PhoneShadow | Record<string, never> {
  if (typeof level !== 'number' || !level) return {};
  const name = `lvl${level}`;
  return isInTable(name) ? ELEVATION_STYLES[name] : createElevationStyle(level);
}

/** Takes away the shadow that a style underneath gives. */
export const resetElevationStyle = (): PhoneShadow =>
  drawn(
    isAndroid()
      ? { elevation: 0 }
      : {
          shadowOpacity: 0,
          shadowRadius: 0,
          shadowOffset: { width: 0, height: 0 },
          shadowColor: 'transparent',
        },
  );
