/**
 * Takes a picture of the app: `npx tsx tools/shot.ts --size phone --login learner --path /settings --out shot.png`.
 * It bundles what the checkout holds and starts a server on a free port, unless `--url` names a running one.
 */
import { parseArgs } from 'node:util';
import { startServer } from '../server/src/server';
import { launchBrowser, logIn, type Size, sizes } from './browser';
import { browserBundle } from './bundle';

const { values } = parseArgs({
  options: {
    size: { type: 'string', default: 'phone' },
    out: { type: 'string', default: 'shot.png' },
    login: { type: 'string' },
    path: { type: 'string', default: '/' },
    /** Names of buttons, links or texts to press one after another before the picture is taken. */
    press: { type: 'string', multiple: true, default: [] },
    url: { type: 'string' },
    language: { type: 'string', default: 'en-GB' },
  },
});

const isSize = (name: string): name is Size => name in sizes;
if (!isSize(values.size)) throw new Error(`--size is one of ${Object.keys(sizes).join(', ')}`);

const server = await startServer({
  bundle: values.url ? undefined : await browserBundle(),
  onComplaint: ({ method, path, complaint }) => console.warn(`refused ${method} ${path}: ${complaint}`),
});
const browser = await launchBrowser();
try {
  const page = await browser.newPage({ viewport: sizes[values.size], locale: values.language });
  page.on('pageerror', (error) => console.error(error));
  page.on('console', (message) => {
    if (message.type() === 'error' || message.type() === 'warning') console.warn(message.text());
  });
  const address = values.url ?? server.url;
  await page.goto(address + (values.login ? '/' : values.path));
  if (values.login) {
    const person = server.state.content.people.find(({ role, login }) =>
      [role, login, login.split('@')[0]].includes(values.login ?? ''),
    );
    if (!person) throw new Error(`Nobody is called ${values.login}`);
    await logIn(page, person);
    if (values.path !== '/') await page.goto(address + values.path);
  }
  for (const name of values.press) {
    const control = page.getByRole('button', { name }).or(page.getByRole('link', { name }));
    await control.or(page.getByText(name)).first().click();
  }
  // Pictures and short animations come to rest.
  await page.waitForLoadState('networkidle');
  await page.waitForTimeout(600);
  await page.screenshot({ path: values.out });
  console.log(values.out);
} finally {
  await browser.close();
  await server.close();
}
