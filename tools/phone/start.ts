/** Bundles the app for played phones, and starts them. */
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { expo, ROOT, run } from '../programs';
import { RELEASE_SETTINGS } from './release';

export const PHONES = ['android', 'ios'] as const;
export type Phone = (typeof PHONES)[number];

/** Gives the path of a phone's script; `root` is the folder of its sources. */
export async function bundleFor(
  phones: readonly Phone[],
  out: string,
  root?: string,
): Promise<(phone: Phone) => string> {
  const platforms = phones.flatMap((phone) => ['--platform', phone]);
  await expo(['export', ...platforms, '--output-dir', out, '--no-bytecode', '--source-maps'], {
    env: RELEASE_SETTINGS,
    root,
  });
  return (phone) => {
    const place = join(out, '_expo/static/js', phone);
    return join(place, readdirSync(place).find((file) => file.endsWith('.js')) ?? '');
  };
}

interface Device {
  readonly phone: Phone;
  readonly language: 'en' | 'de';
  readonly script: string;
  /** The folder of what it keeps. */
  readonly disk: string;
  /** The address of its learning server. */
  readonly server: string;
  /** The folder for a picture of each screen. */
  readonly pictures?: string;
  /** For the script engine. */
  readonly flags?: readonly string[];
}

/** Plays one of `stories/all.ts` to its end. */
export const playStory = (
  story: string,
  { phone, language, script, disk, server, pictures, flags = [] }: Device,
): Promise<void> => {
  // From elsewhere Android loads no plain HTTP.
  const address = server.replace('127.0.0.1', 'localhost');
  const device = [phone, language, story, script, disk, address, pictures ?? []].flat();
  return run('tsx', [...flags, join(ROOT, 'tools/phone/play.ts'), ...device]);
};
