import { execFileSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import {
  type Browser,
  type BrowserContext,
  type BrowserContextOptions,
  chromium,
  type LaunchOptions,
  type Page,
} from 'playwright-core';
import { TABLES } from '../translations/src/tables';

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

/** Without any font a page has no text to find; the last two hold the scripts that the first lacks. */
const FONTS = ['fonts-liberation', 'fonts-dejavu-core', 'fonts-wqy-microhei'];

const isDebian = existsSync('/etc/debian_version');
const isInstalled = (name: string) => existsSync(`/var/lib/dpkg/info/${name}.list`);

function install(packages: readonly string[]): void {
  console.log(`Installing ${packages.join(', ')} …`);
  const apt = (...args: string[]) =>
    execFileSync('apt-get', args, {
      stdio: 'inherit',
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    });
  apt('update');
  apt('install', '-y', '--no-install-recommends', ...packages);
}

/** Installs Chromium and its fonts where that is ours to do: on a Debian machine, as root. */
export function ensureChromium(): string {
  if (isDebian && process.getuid?.() === 0) {
    const lacking = [...(findChromium() ? [] : ['chromium']), ...FONTS.filter((font) => !isInstalled(font))];
    if (lacking.length > 0) install(lacking);
  }
  const found = findChromium();
  if (found) return found;
  throw new Error(
    `No Chromium. Install it (on Debian: sudo apt-get install chromium ${FONTS.join(' ')}) or name it in CHROMIUM.`,
  );
}

/** What we use of the library's own module, which has no types. */
interface Playwright {
  readonly chromium: {
    readonly defaultArgs: (
      options: object,
      isPersistent: boolean,
      profile: string,
    ) => Promise<readonly string[]>;
  };
}
interface CoreBundle {
  readonly server: { readonly createPlaywright: (options: { sdkLanguage: 'javascript' }) => Playwright };
}

const DISABLED = '--disable-features=';

/** The address bar's pop-ups, which nobody sees, would cost every new device seconds of work. */
const POPUPS = 'WebUIOmniboxPopup,WebUIOmniboxAimPopup';

/** An app that was started without network counts as a page of the wide net, which may open no socket to this machine. */
const NETWORK_CHECKS = 'LocalNetworkAccessChecks,LocalNetworkAccessChecksWebSockets';

/** Chromium reads only the last such list, so ours has to hold what Playwright switches off. */
async function disabledFeatures(): Promise<string> {
  const { server }: CoreBundle = createRequire(import.meta.url)('playwright-core/lib/coreBundle');
  const { chromium: own } = server.createPlaywright({ sdkLanguage: 'javascript' });
  const list = (await own.defaultArgs({}, false, '')).find((option) => option.startsWith(DISABLED));
  if (!list) throw new Error('Playwright names the features that it switches off in another way');
  return `${list},${POPUPS},${NETWORK_CHECKS}`;
}

const launchOptions = async (): Promise<LaunchOptions & { readonly args: string[] }> => ({
  executablePath: ensureChromium(),
  // Containers have little shared memory.
  args: [
    '--disable-dev-shm-usage',
    '--autoplay-policy=no-user-gesture-required',
    '--use-fake-device-for-media-stream',
    await disabledFeatures(),
  ],
});

export const launchBrowser = async (): Promise<Browser> => chromium.launch(await launchOptions());

export interface SharedBrowser {
  readonly device: BrowserContext;
  /** Where another program can drive the same browser. */
  readonly debugger: string;
}

/** A browser for one device, whose storage lies in the folder. */
export async function launchSharedBrowser(
  folder: string,
  options: BrowserContextOptions,
): Promise<SharedBrowser> {
  const { args, ...rest } = await launchOptions();
  const device = await chromium.launchPersistentContext(folder, {
    ...rest,
    ...options,
    args: [...args, '--remote-debugging-port=0'],
  });
  const [port] = readFileSync(join(folder, 'DevToolsActivePort'), 'utf8').split('\n');
  return { device, debugger: `http://127.0.0.1:${port}` };
}

export type Credentials = { readonly login: string; readonly password: string };

/** The name of a button of the login screen, in whichever language it speaks. */
const named = (key: 'outsiderButtonText' | 'confirm' | 'connect') => {
  const texts = Object.values(TABLES).flatMap((table) => table().login?.[key] ?? []);
  return { name: new RegExp(`^(${texts.map((text) => text.replace(/[()]/g, '\\$&')).join('|')})$`) };
};

const isOnLogin = () => globalThis.meridane?.getCurrentRoute()?.name === 'Login';

/** Opens a session from the login screen, in no more time than its requests take. */
export async function logIn(page: Page, { login, password }: Credentials): Promise<void> {
  await page.waitForFunction(isOnLogin);
  await page.evaluate(([name, secret]) => meridane.logIn(name, secret), [login, password] as const);
}

/** Goes through the login screen as a person does. */
export async function typeLogin(page: Page, { login, password }: Credentials): Promise<void> {
  const outsider = page.getByRole('button', named('outsiderButtonText'));
  const email = page.getByRole('textbox').first();
  await outsider.or(email).first().waitFor();
  if (await outsider.isVisible()) await outsider.click();
  await email.fill(login);
  const confirm = page.getByRole('button', named('confirm'));
  await confirm.click();
  // The first step goes when the next has grown over it; until then a click may miss the moving button.
  await confirm.waitFor({ state: 'hidden' });
  const secret = page.locator('input[type=password]:visible');
  await secret.fill(password);
  await page.getByRole('button', named('connect')).click();
  await secret.waitFor({ state: 'detached' });
}
