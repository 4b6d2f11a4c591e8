/** Lessons on a played phone: the views and services that the browser has other ones for. */
import * as fs from 'node:fs';
import { dirname, join } from 'node:path';
import { unzipSync } from 'fflate';
import type { linkPressed, linkUnPressed } from '../../packages/core/src/context/actions';
import type { getLessonFromId } from '../../packages/core/src/lessons/selectors';
import type { startLesson } from '../../packages/core/src/progress/run';
import type { getDispatch } from '../../packages/core/src/state/store';
import type { backToHome } from '../../packages/mobile-components/src/navigation/actions';
import type { goToLesson } from '../../packages/mobile-components/src/navigation/lessonActions';
import { opening } from '../../server/src/content/additions/pages';
import { customersNotes } from '../../server/src/content/additions/webContent';
import { paint } from '../../server/src/content/lessons/paint';
import { screen } from './device';
import { appears, press, send, texts, viewOf } from './surface';

/** The file server's settings as they were last written, and while it runs. */
const fileServer: { written?: string; running?: string } = {};

/**
 * Decodes the whole archive in memory, writes it entry by entry and resolves to the folder it was
 * given.
 */
async function unzip(archive: string, folder: string): Promise<string> {
  for (const [name, content] of Object.entries(unzipSync(fs.readFileSync(archive)))) {
    // An archive may list `a/b.html` without an entry for `a/`, so each entry's parent is made
    // first. For `a/` itself that parent is just the target folder, so a folder without files is
    // not made.
    fs.mkdirSync(dirname(join(folder, name)), { recursive: true });
    if (!name.endsWith('/')) fs.writeFileSync(join(folder, name), content);
  }
  return folder;
}

/** Native modules by name. */
export const LESSON_MODULES = {
  RNCWebViewModule: {},
  RNZipArchive: { unzip },
  ReactNativeBlobUtil: {
    getConstants: () => ({ CacheDir: '/cache' }),
    stat: (_path: string, tell: (error: string) => void) => tell('none'),
  },
  ReactNativeFs: {
    getConstants: () => ({ TemporaryDirectoryPath: '/temporary' }),
    writeFile: async (_path: string, content: string) => {
      // The path is ignored: the settings arrive as base64 and stay in memory as text, where the
      // next `start` finds them.
      fileServer.written = Buffer.from(content, 'base64').toString();
    },
    unlink: async () => undefined,
  },
  ReactNativeStaticServer: {
    // Takes over the settings as they are now. A later write changes nothing here until the next
    // start.
    start: async () => Object.assign(fileServer, { running: fileServer.written }),
    stop: async () => Object.assign(fileServer, { running: undefined }),
  },
};

const shows = (text: string) => appears(() => texts().includes(text), `"${text}"`);

/**
 * The app's functions are imported as types only and fetched by name through `exported`, so that
 * the lessons run on the app's own store and not on a second copy of it.
 */
export async function readLessons(exported: <T>(name: string) => T): Promise<void> {
  const dispatch = exported<typeof getDispatch>('getDispatch')();
  // A function, so that each call reads the store anew.
  const state = () => dispatch((_, getState) => getState());
  const lessonOf = (id: string) => exported<typeof getLessonFromId>('getLessonFromId')(state(), id);
  const read = async ({ _id }: { readonly _id: string }, reading: () => Promise<unknown>) => {
    // The profile is read before the wait for the lesson, as arguments are evaluated from left to
    // right.
    dispatch(
      exported<typeof startLesson>('startLesson')(
        state().userProfile,
        await appears(() => lessonOf(_id), 'A lesson'),
      ),
    );
    dispatch(exported<typeof goToLesson>('goToLesson')({ _id }));
    await reading();
    dispatch(exported<typeof backToHome>('backToHome')());
    // The next lesson may start only when this one's web view is gone, or `viewOf` could find the
    // old page in place of the new one.
    await appears(() => !screen.mayTurn && !viewOf('RNCWebView'), 'The upright home');
  };

  await read(opening, async () => {
    await shows('Before the first customer');
    await press('Next');
    await shows('Rub the card');
  });

  await read(customersNotes, async () => {
    await shows('Two documents');
    await press('Next');
    await appears(() => screen.mayTurn && viewOf('RNCWebView'), 'A web page that turns with the phone');
    // Dispatched directly, in place of a press on a link within the page.
    dispatch(exported<typeof linkPressed>('linkPressed')('http://localhost/plan.pdf'));
    await shows('plan.pdf');
    dispatch(exported<typeof linkUnPressed>('linkUnPressed')());
  });

  await read(paint, async () => {
    const page = await appears(() => viewOf('RNCWebView'), 'A package');
    // The `s` flag lets the pattern run over line ends. Settings with `document-root = "/a"` and,
    // further down, `server.port = 8080` give "/a" and "8080". Without a match the port is
    // undefined, so the address sought below isn't found and the lesson fails.
    const [, root = '', port] =
      /document-root = "(.*?)".*server\.port = (\d+)/s.exec(fileServer.running ?? '') ?? [];
    // Searches all props as one string, wherever among them the address stands.
    const isServed = JSON.stringify(page.props).includes(`http://localhost:${port}/index.html`);
    if (!isServed || !fs.existsSync(join(root, 'index.html'))) throw new Error('The package is not served');
    for (const call of [
      { method: 'SetValue', action: 'cmi.core.lesson_status', value: 'passed' },
      { method: 'Terminate' },
    ]) {
      // The page's message is itself a JSON string within the event. The status has to be set
      // before the call that terminates.
      send(page, 'topMessage', { data: JSON.stringify({ type: 'SCORM_DRIVER_CALL', ...call }) });
    }
    await shows('Your module is complete.');
  });
  await appears(() => !fileServer.running, 'The end of the file server');
}
