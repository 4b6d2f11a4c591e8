import { execFileSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { type Browser, chromium, type Page } from 'playwright-core';

export const sizes = {
  phone: { width: 390, height: 844 },
  tablet: { width: 1024, height: 768 },
  desktop: { width: 1440, height: 900 },
} as const;

export type Size = keyof typeof sizes;

const names = ['chromium', 'chromium-browser', 'google-chrome'];

/** The browser on the machine's path, or the one that the environment names. */
function findChromium(): string | undefined {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  const folders: readonly string[] = (process.env.PATH ?? '').split(':');
  return names
    .flatMap((name) => folders.map((folder) => `${folder}/${name}`))
    .find((path) => existsSync(path));
}

const byHand = 'Install Chromium (on Debian: sudo apt-get install chromium) or name it in CHROMIUM.';

/** Installs Chromium where that is ours to do: on a Debian machine, as root. */
export function ensureChromium(): string {
  const found = findChromium();
  if (found) return found;
  if (process.getuid?.() !== 0 || !existsSync('/etc/debian_version'))
    throw new Error(`No Chromium. ${byHand}`);
  console.log('Installing Chromium …');
  const apt = (...args: string[]) =>
    execFileSync('apt-get', args, {
      stdio: 'inherit',
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    });
  apt('update');
  // Without any font a page has no text to find.
  apt('install', '-y', '--no-install-recommends', 'chromium', 'fonts-liberation');
  const installed = findChromium();
  if (!installed) throw new Error(`Chromium could not be installed. ${byHand}`);
  return installed;
}

export function launchBrowser(): Promise<Browser> {
  return chromium.launch({
    executablePath: ensureChromium(),
    // Containers have little shared memory.
    args: ['--disable-dev-shm-usage', '--autoplay-policy=no-user-gesture-required'],
  });
}

export type Credentials = { readonly login: string; readonly password: string };

/** Goes through the login screen as a person does. */
export async function logIn(page: Page, { login, password }: Credentials): Promise<void> {
  const outsider = page.getByRole('button', { name: 'I am not a collaborator' });
  const email = page.getByRole('textbox').first();
  await outsider.or(email).first().waitFor();
  if (await outsider.isVisible()) await outsider.click();
  await email.fill(login);
  await page.getByRole('button', { name: 'Confirm' }).click();
  const secret = page.locator('input[type=password]:visible');
  await secret.fill(password);
  await page.getByRole('button', { name: 'Login', exact: true }).click();
  await secret.waitFor({ state: 'detached' });
}
