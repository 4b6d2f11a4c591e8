import type { LearningServer } from '@meridane/server/server';
import { type OpenedStore, openStore, run } from '@meridane/tests/openStore';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { createDefaultQuestion } from '../authoring/factories';
import { setClock } from '../common/clock';
import { LOGOUT } from '../state/actionTypes';
import { REHYDRATE_STATE } from '../state/restore';
import { countWaiting } from '../sync/queues';
import { syncTempData } from '../sync/synchronisation';
import { deleteLocalTips, discardChanges } from './clips/files';
import * as lists from './editList';
import { ensureTipVideoDataExist, getTipsWithEditedQuestion } from './edits';
import { createNewTip, createOneTimelinePartPerAsset, createTipAsset, createTipIconList } from './factories';
import { getTipAssets } from './film/assets';
import { getTipsTimeline } from './film/timeline';
import * as local from './localThunks';
import { createorUpdateTip, deleteTip, fetchEditTips } from './memberThunks';
import { getTipsThatNeedToBeUpdated, getUnpublished } from './publication';
import type { TipRecord } from './records';
import { getRemainingFilesToUpload } from './uploads';

let server: LearningServer;
let store: OpenedStore['store'];

let restart: OpenedStore['restart'];
let logIn: OpenedStore['logIn'];

afterEach(() => setClock());
beforeEach(async () => {
  ({ server, store, restart, logIn } = await openStore({ as: 'learner' }));
});

const edited = (cid: string): TipRecord => {
  const tip = lists.getCurrentEditedTip(store.getState(), cid);
  if (!tip) throw new Error(`no tip ${cid}`);
  return tip;
};
const change = (cid: string, make: (tip: TipRecord) => TipRecord) =>
  store.dispatch(local.changeLocalTip(cid, make));
const confirm = (cid: string) => store.dispatch(local.confirmPublication(cid));
const withPage = (fields: TipRecord['notion']) => (tip: TipRecord) => ({
  ...tip,
  notion: { ...tip.notion, ...fields },
});

const filesToUpload = () => getRemainingFilesToUpload(store.getState()).map((entry) => entry.sourceFilePath);
const queue = () => getTipsThatNeedToBeUpdated(store.getState()).map(({ cid }) => cid);
const send = () =>
  Promise.allSettled(getTipsThatNeedToBeUpdated(store.getState()).map(createorUpdateTip).map(run));
const uploaded = (sourceFilePath: string) =>
  store.dispatch(
    local.tipFileUploadSuccess({ sourceFilePath, finalUrl: `https://files.example${sourceFilePath}` }),
  );

/** Puts clips in front of what the tip has. */
const addClips = (tips: TipRecord, ...paths: readonly string[]) => {
  const assets = paths.map((localUrl) => createTipAsset({ localUrl, duration: 4000 }));
  const timeline = createOneTimelinePartPerAsset(assets);
  store.dispatch(local.addTimelineAndAssetsToTips({ tips, timeline, assets, pos: 0 }));
};

/** Begins a film with two clips. */
function record(): string {
  const tip = createNewTip();
  store.dispatch(local.createLocalTip(tip));
  const [video] = ensureTipVideoDataExist(tip).notion?.video ?? [];
  const notion = { ...tip.notion, video: [{ ...video, coverImageUrl: 'file:///cover.jpg' }] };
  addClips({ ...tip, status: 'draft', notion }, '/one.mp4', '/two.mp4');
  return tip.cid;
}

test('a film goes out once it is confirmed, complete and uploaded, whatever fails in between', async () => {
  const cid = record();
  expect(filesToUpload()).toEqual(['/one.mp4', '/two.mp4']);
  expect(getTipsTimeline(edited(cid))?.map(({ editColor }) => editColor)).toEqual([
    'rgb(15,120,229)',
    'rgb(201,175,25)',
  ]);
  const question = { ...createDefaultQuestion(), title: 'When?' };
  change(cid, (tip) => getTipsWithEditedQuestion(withPage({ name: 'Roses' })(tip), question));
  uploaded('/one.mp4');
  store.dispatch(local.tipFileUploadError({ sourceFilePath: '/two.mp4' }));
  await restart();
  expect(filesToUpload()).toEqual(['/two.mp4']);
  uploaded('/two.mp4');
  expect(queue()).toEqual([]);
  change(cid, withPage({ content: 'Cut them in March.' }));
  confirm(cid);
  expect(queue()).toEqual([]);
  const choices = [
    { value: 0, name: 'March', good: true },
    { value: 1, name: 'June' },
  ];
  change(cid, (tip) => getTipsWithEditedQuestion(tip, { ...question, choices }));
  expect(queue()).toEqual([]);
  confirm(cid);
  expect(queue()).toEqual([cid]);

  server.disturb('PUT /member/tips/*', { kind: 'refuse', status: 500 }, 1);
  await send();
  await restart();
  expect(queue()).toEqual([cid]);
  const workingCopy = JSON.stringify(edited(cid));
  for (const own of ['"_id":"local-', '"localUrl":"/two.mp4"', '_canBePublished'])
    expect(workingCopy).toContain(own);
  await send();
  expect(server.complaints()).toEqual([]);
  const body = JSON.stringify(server.received('PUT /member/tips/*').at(-1)?.body);
  expect(body).not.toMatch(/local|_canBePublished/);
  expect(body).toContain('file:///cover.jpg');

  // The next change waits for its author again.
  expect(lists.getValidatedTipsList(store.getState()).map((tip) => tip.cid)).toEqual([cid]);
  expect(lists.getValidatedTipsCreatedDuringTheDay(store.getState())).toHaveLength(1);
  change(cid, withPage({ name: 'Old roses' }));
  expect(queue()).toEqual([]);
  expect(edited(cid).notion?.name).toBe('Old roses');
  await run(deleteTip(edited(cid)));
  await run(fetchEditTips());
  expect(store.getState().memberTips.tips).not.toHaveProperty(cid);
});

test('a clip is uploaded once, also when it is added again or to an older copy of the tip', () => {
  const cid = record();
  const older = edited(cid);
  uploaded('/one.mp4');
  addClips(older, '/two.mp4');
  expect(filesToUpload()).toEqual(['/two.mp4']);
  const clips = getTipAssets(edited(cid));
  expect(clips.map(({ url }) => url)).toEqual(['https://files.example/one.mp4', undefined]);
  expect(getTipsTimeline(edited(cid))?.map(({ assetId }) => assetId)).toEqual(
    [clips[1], ...clips].map((clip) => clip.cid),
  );
});

test('a picture is uploaded once for as long as the tip has it', () => {
  const tip = createNewTip('information');
  store.dispatch(local.createLocalTip(tip));
  const choose = () => change(tip.cid, withPage({ icons: createTipIconList({ localUrl: '/a.png' }) }));
  choose();
  choose();
  change(tip.cid, withPage({ name: 'Roses', content: 'Red' }));
  confirm(tip.cid);
  expect(filesToUpload()).toEqual(['/a.png']);
  expect(queue()).toEqual([]);
  uploaded('/a.png');
  change(tip.cid, (known) => known);
  expect([filesToUpload(), queue()]).toEqual([[], [tip.cid]]);
  choose();
  expect([filesToUpload(), queue()]).toEqual([['/a.png'], []]);
});

/** An information tip that is ready to go out. */
function writeNote(): string {
  const tip = createNewTip('information');
  store.dispatch(local.createLocalTip(tip));
  change(tip.cid, withPage({ name: 'Roses', content: 'Cut them in March.' }));
  return tip.cid;
}
const rewrite = (cid: string, content: string) => change(cid, withPage({ content }));
const onServer = (cid: string) => server.state.content.tips.find((tip) => tip.cid === cid);

test('what its author changes after the confirmation waits for another one; what was only looked at goes out', async () => {
  const cid = writeNote();
  confirm(cid);
  rewrite(cid, 'Cut them in');
  expect(queue()).toEqual([]);
  rewrite(cid, 'Cut them in April.');
  confirm(cid);
  rewrite(cid, 'Cut them in April.');
  expect(queue()).toEqual([cid]);

  let arrive = () => {};
  const until = new Promise<void>((go) => {
    arrive = go;
  });
  server.disturb('PUT /member/tips/*', { kind: 'delay', until }, 1);
  const sent = send();
  rewrite(cid, 'Cut them');
  arrive();
  await sent;
  expect([queue(), onServer(cid)?.notion.content]).toEqual([[], 'Cut them in April.']);
  expect(getUnpublished(store.getState(), cid)).toBe('edited');
  expect(lists.getValidatedTipsList(store.getState())[0].notion?.content).toBe('Cut them');

  await run(deleteLocalTips([edited(cid)]));
  expect(getUnpublished(store.getState(), cid)).toBeNull();
  expect(edited(cid).notion?.content).toBe('Cut them in April.');
});

const publishAndRewrite = async (): Promise<string> => {
  const cid = writeNote();
  confirm(cid);
  await send();
  rewrite(cid, 'Cut them');
  confirm(cid);
  return cid;
};

test('changes that are discarded while they are on their way are taken back from colleagues, too', async () => {
  const cid = await publishAndRewrite();
  const sent = send();
  await run(discardChanges(edited(cid)));
  await sent;
  expect(edited(cid).notion?.content).toBe('Cut them in March.');
  await send();
  expect(onServer(cid)?.notion.content).toBe('Cut them in March.');
  expect([queue(), server.received('PUT /member/tips/*').length]).toEqual([[], 3]);
});

const lose = (when: 'before' | 'after') => {
  server.disturb('PUT /member/tips/*', { kind: 'lose', when }, 1);
  return send();
};

test.each<[string, { before?: (cid: string) => unknown; after?: () => unknown }]>([
  ['after a restart', { after: () => restart() }],
  [
    'after a new login',
    {
      after: () => {
        store.dispatch({ type: LOGOUT, logoutConfig: { fromAuthError: true } });
        return logIn('learner');
      },
    },
  ],
  [
    'with later ones that have not arrived',
    {
      before: (cid) => {
        rewrite(cid, 'Cut');
        confirm(cid);
        return lose('before');
      },
    },
  ],
])(
  'discarded changes whose answer was lost are taken back from colleagues once the server tells of them, %s',
  async (_, { before, after }) => {
    const cid = await publishAndRewrite();
    await lose('after');
    await before?.(cid);
    await run(discardChanges(edited(cid)));
    await after?.();
    await run(fetchEditTips());
    await send();
    expect([onServer(cid)?.notion.content, edited(cid).notion?.content]).toEqual(
      Array(2).fill('Cut them in March.'),
    );
    expect(queue()).toEqual([]);
  },
);

test.each([
  ['since', 'after', false],
  ['while they did not arrive', 'before', true],
] as const)(
  'discarded changes take nothing from what was written elsewhere %s',
  async (_, lostFirst, isTriedAgain) => {
    const cid = await publishAndRewrite();
    await lose(lostFirst);
    const time = Date.now() + 1000;
    const stored = onServer(cid) ?? expect.fail();
    const notion = { ...stored.notion, content: 'Cut them in May.' };
    Object.assign(stored, { clientCreatedAt: time, updatedAt: new Date(time).toISOString(), notion });
    setClock(() => time + 1000);
    if (isTriedAgain) await lose('before');
    await run(discardChanges(edited(cid)));
    await run(fetchEditTips());
    expect(queue()).toEqual([]);
    expect(edited(cid).notion?.content).toBe('Cut them in May.');
  },
);

test('changes that are discarded after a new login, before the own tips have come, take nothing off the server', async () => {
  const cid = await publishAndRewrite();
  await lose('after');
  // Only what has not been sent outlives the session.
  const { memberTips } = store.getState();
  store.dispatch({ type: REHYDRATE_STATE, payload: { memberTips: { ...memberTips, tips: {} } } });
  await run(discardChanges(edited(cid)));
  expect(queue()).toEqual([]);
  await run(fetchEditTips());
  expect(edited(cid).notion?.name).toBe('Roses');
});

test('a tip that the server refuses says so until it changes', async () => {
  const cid = writeNote();
  const state = () => getUnpublished(store.getState(), cid);
  confirm(cid);
  expect(state()).toBe('waiting');
  server.disturb('PUT /member/tips/*', { kind: 'refuse', status: 500 }, 1);
  await send();
  expect(state()).toBe('waiting');
  server.disturb('PUT /member/tips/*', { kind: 'refuse', status: 422 }, 1);
  await send();
  await restart();
  expect(state()).toBe('refused');
  rewrite(cid, 'Cut them in April.');
  confirm(cid);
  expect(state()).toBe('waiting');
  await send();
  expect(state()).toBeNull();
});

test('a tip that was sent just before the app was killed is deleted everywhere', async () => {
  const cid = writeNote();
  confirm(cid);
  const { memberTips } = store.getState();
  await send();
  store.dispatch({ type: REHYDRATE_STATE, payload: { memberTips } });
  await run(deleteLocalTips([edited(cid)]));
  await run(syncTempData());
  expect([onServer(cid), countWaiting(store.getState())]).toEqual([undefined, 0]);
});

test('a tip that comes online while its author is asked whether to delete it is deleted everywhere', async () => {
  const cid = writeNote();
  confirm(cid);
  const seen = edited(cid);
  await send();
  await run(deleteLocalTips([seen]));
  expect(lists.getCurrentEditedTip(store.getState(), cid)).toBeNull();
  await run(syncTempData());
  expect([onServer(cid), countWaiting(store.getState())]).toEqual([undefined, 0]);
});

test.each(['before', 'after'] as const)(
  'a waiting tip that is deleted while its request is under way is deleted everywhere (its answer lost %s)',
  async (when) => {
    const cid = writeNote();
    confirm(cid);
    server.disturb('PUT /member/tips/*', { kind: 'lose', when }, 1);
    await send();
    const again = send();
    await run(deleteLocalTips([edited(cid)]));
    await again;
    await restart();
    await run(fetchEditTips());
    expect(lists.getCurrentEditedTip(store.getState(), cid)).toBeNull();
    await run(syncTempData());
    await run(syncTempData());
    await run(fetchEditTips());
    expect([onServer(cid), store.getState().memberTips]).toEqual([
      undefined,
      expect.objectContaining({ tempTips: {} }),
    ]);
    expect(countWaiting(store.getState())).toBe(0);
  },
);
