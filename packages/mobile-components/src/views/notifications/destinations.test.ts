import { fetchAllPrivateLessons } from '@meridane/core/lessons/thunks';
import { LOGOUT } from '@meridane/core/state/actionTypes';
import { getCurrentState, getDispatch } from '@meridane/core/state/store';
import { roses } from '@meridane/server/content/lessons/roses';
import { FIRST_WEEKS } from '@meridane/server/content/tracks';
import type { LearningServer } from '@meridane/server/server';
import { holdBack } from '@meridane/tests/login';
import { type OpenedStore, openStore, runAll } from '@meridane/tests/openStore';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { destinationOfEntry, destinationOfPush, type Lookup } from './destinations';

const pages = vi.hoisted((): unknown[][] => []);
vi.mock('../../navigation/navigationService', () => {
  const navigate = (name: string, params?: object) => pages.push(params ? [name, params] : [name]);
  const navigateDeep = ([first]: readonly { routeName: string; params: object }[]) =>
    navigate(first.routeName, first.params);
  return { navigate, drawerNavigate: navigate, navigateDeep };
});

let server: LearningServer;
let logIn: OpenedStore['logIn'];
let before = 0;
const requests = () => server.requests.length - before;
const answerWith = (pattern: Parameters<LearningServer['disturb']>[0], answer: object) =>
  server.disturb(pattern, { kind: 'refuse', status: 200, answer });

beforeEach(async () => {
  ({ server, logIn } = await openStore({ as: 'learner' }));
  answerWith('GET /user/battles/b1', { _id: 'b1', clientId: 'cb1', _lessonId: roses._id, users: [] });
  answerWith('GET /user/battles/b2', { _id: 'b2', clientId: 'cb2', _lessonId: 'gone', users: [] });
  answerWith('GET /user/battles/b3', {});
  before = server.requests.length;
});

/** The pages that it opens. */
async function follow(lookup: Lookup): Promise<unknown[]> {
  for (const open of await runAll(lookup)) getDispatch()(open);
  return pages.splice(0).flat();
}

const LESSON = ['LessonStart', { lessonId: roses._id }];
const TRACK = ['LessonsForGroup', { groupId: FIRST_WEEKS }];
const BATTLE = ['Lesson', { lessonId: roses._id, selectedBattleId: 'cb1' }];

describe('a push', () => {
  it.each([
    [`LESSON..${roses._id}`, LESSON, 1],
    [`TRACK.NEW.${FIRST_WEEKS}.more`, TRACK, 1],
    ['BATTLE.START.b1', BATTLE, 2],
    ['BATTLE.RESULT.b1', BATTLE, 2],
    ['FLUX.a.b', ['Flux'], 0],
    ['RANKING', ['Rankings'], 0],
    [`LESSON.${roses._id}`, [], 0],
    ['BATTLE.START', [], 0],
    ['BATTLE.OTHER.b1', [], 0],
    ['BATTLE.START.b2', [], 2],
    ['ranking', [], 0],
  ])('%s', async (extra, opened, asked) => {
    expect([await follow(destinationOfPush(extra)), requests()]).toEqual([opened, asked]);
  });

  it('asks for no lessons when that of the battle is on the device', async () => {
    await runAll(fetchAllPrivateLessons());
    before = server.requests.length;
    expect([await follow(destinationOfPush('BATTLE.START.b1')), requests()]).toEqual([BATTLE, 1]);
  });

  it.each(['b1', 'cb1'])('without network, %s opens the battle that is on the device', async (id) => {
    await follow(destinationOfPush('BATTLE.START.b1'));
    server.disturbBy(() => ({ kind: 'lose', when: 'before' }));
    expect(await follow(destinationOfPush(`BATTLE.RESULT.${id}`))).toEqual(BATTLE);
  });

  it('fails for a battle that is none', async () => {
    await expect(follow(destinationOfPush('BATTLE.START.b3'))).rejects.toMatchObject({ status: 200 });
  });

  it.each(['MEMORIZE', 'newLoginAndMerge.token'])(
    '%s closes nothing where it opens nothing',
    async (extra) => {
      await logIn('beginner');
      expect(await runAll(destinationOfPush(extra))).toEqual([]);
    },
  );

  it('opens nothing for the next user', async () => {
    const answer = holdBack(server, `GET /user/lessons/${roses._id}`);
    const opened = follow(destinationOfPush(`LESSON..${roses._id}`));
    await expect.poll(requests).toBe(1);
    getDispatch()({ type: LOGOUT });
    await logIn('manager');
    await runAll(fetchAllPrivateLessons());
    answer();
    expect(await opened).toEqual([]);
  });
});

describe('an entry of the inbox', () => {
  it.each([
    [{ destination: { type: 'lesson', destinationId: roses._id } }, LESSON],
    [{ destination: { type: 'track', destinationId: FIRST_WEEKS } }, TRACK],
    [{ destination: { type: 'ranking' }, data: { battleId: 'b1' } }, BATTLE],
    [{ destination: { type: 'flux' } }, []],
    [{}, []],
  ])('%j', async (fields, opened) => {
    expect(await follow(destinationOfEntry({ _id: 'n', ...fields }))).toEqual(opened);
  });
});

it('a push learns of a merge from the server, and nothing starts one without its token', async () => {
  const merge = () => {
    const { appContextNatif, portalSystem } = getCurrentState();
    return [appContextNatif.mergeToken, JSON.stringify(portalSystem).includes('merge-account-reconnect')];
  };
  const notice = (_id: string, mergeToken?: string) => ({
    _id,
    destination: { type: 'newLoginAndMerge' },
    data: { mergeToken },
  });
  const entry = destinationOfEntry(notice('n', 'second'));
  await follow(destinationOfPush('newLoginAndMerge.first'));
  expect(merge()).toEqual([null, false]);

  const { userProfile, appContextNatif } = getCurrentState();
  const accountsMerge = [{ _ownerId: appContextNatif._ownerMemberId, status: 'pending', needMerge: true }];
  answerWith('GET /member/users/me', { ...userProfile, accountsMerge });
  await follow(entry);
  expect(merge()).toEqual([null, false]);

  await follow(destinationOfPush('newLoginAndMerge'));
  // As a restart brings it back.
  const stored = destinationOfEntry(notice('n'));
  await follow(stored);
  expect(merge()).toEqual([null, false]);
  answerWith('GET /user/notification-history', [notice('n', 'asked'), notice('m', 'latest')]);
  await follow(stored);
  expect(merge()).toEqual(['asked', true]);
  await follow(destinationOfPush('newLoginAndMerge'));
  expect(merge()).toEqual(['latest', true]);
  await follow(destinationOfPush('newLoginAndMerge.first.rest'));
  expect(merge()).toEqual(['first', true]);
  await follow(entry);
  expect(merge()).toEqual(['second', true]);
});
