import { execFile } from 'node:child_process';
import { cpSync, existsSync, mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { openingTheShop } from '../../server/src/content/additions/opening';
import { withLevelsSeen } from '../../server/src/content/avatars';
import { sampleContent } from '../../server/src/content/sample';
import { runsOf } from '../../server/src/routes/activeLessons';
import { sharesOf } from '../../server/src/routes/lessons';
import { pushKeysOf } from '../../server/src/routes/profile';
import { type LearningServer, startServer } from '../../server/src/server';
import { NOTICES, noticesFor } from '../notices';
import { uncalledPlatformFiles } from '../phone/calls';
import { OUTSIDE_BACKUPS } from '../phone/documents';
import { bundleFor, PHONES, type Phone, playStory } from '../phone/start';
import { ROOT } from '../programs';

let folder = '';
beforeAll(() => {
  folder = mkdtempSync(join(tmpdir(), 'meridane-'));
});
afterAll(() => rmSync(folder, { recursive: true, force: true }));

const COMPILER = join(
  ROOT,
  'node_modules/hermes-compiler/hermesc',
  process.platform === 'darwin' ? 'osx-bin' : 'linux64-bin',
  'hermesc',
);

/** As a native build does after bundling. Asked for bytecode, the bundler would translate every file a second time. */
const compile = (script: string) =>
  promisify(execFile)(COMPILER, ['-w', '-emit-binary', '-out', `${script}.hbc`, script]);

/** What no screen of a phone calls: it serves the management console, or a page that frames the app. */
const UNCALLED = [
  'designTool/index.ts',
  'filePicker/chooseFiles.ts',
  'filePicker/index.ts',
  'parentPage/index.ts',
];
/** An iPhone's web view shows documents itself. */
const UNCALLED_ON = { android: UNCALLED, ios: [...UNCALLED, 'pdfView/index.tsx'] };

/** Plays stories against a server of their own; gives it once they are over. */
async function against(stories: (server: LearningServer) => Promise<void>): Promise<LearningServer> {
  const server = await startServer({ content: withLevelsSeen(sampleContent()) });
  await stories(server).finally(() => server.close());
  expect(server.complaints()).toEqual([]);
  return server;
}

const storedTypes = (server: LearningServer) =>
  server
    .received('PUT /uploads/*')
    .flatMap(({ status, headers }) => (status === 200 ? headers['content-type'] : []));

async function playOn(phone: Phone, script: string): Promise<void> {
  const disk = (name: string) => join(folder, `${phone}-${name}`);
  const play = (story: string, on: string, { url }: LearningServer) => {
    // Between them, the two phones show each screen in both languages.
    const language = (phone === 'ios') === (story === 'visit') ? 'en' : 'de';
    return playStory(story, { phone, language, script, disk: disk(on), server: url });
  };

  const [learnt, visited] = await Promise.all([
    against(async (server) => {
      const takeUploads = server.disturb('PUT /uploads/*', { kind: 'refuse', status: 500 });
      await play('learn', 'first', server);
      takeUploads();
      if (phone === 'ios') {
        // An iPhone that is set up from a backup has the app's folders elsewhere, as after an update.
        const isBackedUp = (path: string) => !existsSync(join(path, OUTSIDE_BACKUPS));
        cpSync(disk('first'), disk('new'), { recursive: true, filter: isBackedUp });
        expect(readdirSync(join(disk('new'), 'documents'))).not.toContain('offline');
      }
      await play('return', phone === 'ios' ? 'new' : 'first', server);
    }),
    against((server) => play('visit', 'second', server)),
  ]);

  const runs = [...runsOf(learnt.state).values()].filter(({ _lessonId }) => _lessonId === openingTheShop._id);
  expect(runs).toMatchObject([{ entryQuizzAnswers: { length: 2 }, answers: { length: 4 } }]);
  expect(sharesOf(learnt.state).size).toBe(1);
  expect([...pushKeysOf(learnt.state).keys()]).toEqual([`token-of-${phone}`]);
  expect(storedTypes(learnt)).toContain(phone === 'ios' ? 'video/quicktime' : 'video/mp4');
  expect(storedTypes(visited)).toEqual(['image/jpg']);
  expect(uncalledPlatformFiles(script)).toEqual(UNCALLED_ON[phone]);
}

test.concurrent('the app bundles for Android and iOS, and its stories play there', async () => {
  const scriptOf = await bundleFor(PHONES, join(folder, 'scripts'));
  const shipped = readFileSync(NOTICES, 'utf8');
  expect(shipped === noticesFor(PHONES.map(scriptOf)), '`npm run notices` has been forgotten').toBe(true);
  await Promise.all(PHONES.flatMap((phone) => [compile(scriptOf(phone)), playOn(phone, scriptOf(phone))]));
});
