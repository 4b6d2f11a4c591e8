/*
 * Runs the configuration thunks and edits against a test console and its server. The tests follow
 * a change from the local copy to the saved record, check the order of the actions, and make saves
 * fail to see what remains in the state and what leaks into logs. The last one looks only at the
 * payloads of condition edits.
 */
import { answerTo, openConsole } from '@meridane/tests/openConsole';
import { run } from '@meridane/tests/openStore';
import { expect, onTestFinished, test, vi } from 'vitest';
import { UPDATE_MEMBER_CONFIG } from '../../state/actionTypes';
import { reject, resolve } from '../../state/lifecycle';
import type { Thunk } from '../../state/store';
import { deputy } from '../rights/profiles';
import * as edits from './edits';
import * as mappingEdits from './groupMappingEdits';
import type { ConsoleConfig } from './records';
import { config as configOf } from './selectors';
import { getExternalSource, getValueInterpolationForMappingType } from './settings';
import * as thunks from './thunks';

/**
 * config is a function because it must read the state afresh after each dispatch.
 */
async function openConfig() {
  const opened = await openConsole();
  return { ...opened, config: () => configOf(opened.state()) ?? {} };
}

test('edits change a copy, and nothing is sent until it is saved', async () => {
  const { dispatch, config, requests, member, last } = await openConfig();
  const fetched = await answerTo(thunks.fetchConfig());
  // A deep copy, so that an edit changing the fetched object in place would show up in the
  // comparison below.
  const before = structuredClone(fetched);
  // Each step takes the configuration as a parameter, since it has to build on the result of the
  // step before.
  const steps: readonly ((config: ConsoleConfig) => Thunk)[] = [
    (c) => edits.changeColor(c, ['design', 'mainColor'], '#123456'),
    (c) => edits.changeColor(c, ['__proto__', 'polluted'], true),
    (c) => edits.updateLrsSecret(c, 'another'),
    (c) => edits.updateApiKey(c, 'no key'),
    (c) => edits.updateLoginMode(c, ''),
    (c) => edits.updateSharingPolicy(c, 'all'),
    (c) => edits.editSourceMappingForExternalSource(c, 'Product sheets', 0, undefined, ['name']),
    (c) => edits.editValueInterpolationForExternalSource(c, 'Product sheets', 0, 'chapter', true),
    (c) => edits.editDestinationMappingForExternalSource(c, 'no such source', 0, 'lesson', 'title'),
  ];
  // config() is called inside the loop; read once beforehand, only the last edit would survive.
  for (const step of steps) dispatch(step(config()));

  expect(fetched).toEqual(before);
  // The single request is the initial fetch.
  expect(requests()).toHaveLength(1);
  // The edit without a type lands under "lesson", and the one for "chapter" joins it in the same
  // mapping 0. The unknown source leaves no trace.
  const mappings = [
    { lesson: { data: { sources: ['name'] } }, chapter: { data: { valueInterpolation: true } } },
  ];
  expect(config()).toEqual({
    ...before,
    design: { ...before.design, mainColor: '#123456' },
    lrsConfig: { ...before.lrsConfig, lrsSecret: 'another' },
    customLogin: { type: 'default', google: { apiKey: 'no key' } },
    content: { internalSharingPolicy: 'all' },
    integration: { lessonExtDataSources: [{ name: 'Product sheets', mappings }] },
  });
  // The in operator also looks along the prototype chain, so it would notice a key that had
  // reached Object.prototype.
  expect('polluted' in config()).toBe(false);
  const dataSource = getExternalSource(config(), 'Product sheets');
  expect(getValueInterpolationForMappingType({ dataSource, mappingType: 'chapter', index: 0 })).toBe(true);

  const edited = config();
  await run(thunks.updateConfig(edited));
  expect(member.config).toEqual(edited);
  // toBe asks for the very object that was sent, not an equal copy.
  expect(last(resolve(UPDATE_MEMBER_CONFIG))?.originalData).toBe(edited);

  expect(await answerTo(thunks.createConfig({ locale: 'fr' }))).toEqual({
    _id: expect.any(String),
    locale: 'fr',
  });
  expect(await answerTo(thunks.checkUniqueName('orlanta'))).toEqual({ available: false });
});

test('templates and conditions of the menu are stored first, then saved', async () => {
  const { config, member, types } = await openConfig();
  const memberConfig = { design: { menuItems: [{ name: 'home' }] } };
  // The rights are spread beside the name here, and are expected under authorisation in the saved
  // template.
  await run(thunks.addToAuthorisationTemplates({ memberConfig, name: 'Deputy', ...deputy }));
  expect(types()).toEqual(['UPDATE_CONFIG_LOCALY', 'UPDATE_MEMBER_CONFIG', 'UPDATE_MEMBER_CONFIG_RESOLVED']);

  // Only item 0 exists. The conditions carry the index itself, so a stray write for 1 or -1 would
  // be visible in the saved menu.
  for (const menuItemIndex of [0, 1, -1]) {
    await run(
      thunks.updateMenuItemConditionConfig({
        config: config(),
        updatedConditions: [menuItemIndex],
        menuItemIndex,
      }),
    );
  }
  expect(member.config).toEqual({
    design: { menuItems: [{ name: 'home', isVisibleConditions: [0] }] },
    authorisationConfig: { templates: [{ name: 'Deputy', authorisation: deputy }] },
  });
});

test.each([{ kind: 'refuse', status: 500 } as const, { kind: 'lose', when: 'before' } as const])(
  'a save that fails ($kind) keeps the edit, is not repeated and tells no secret',
  async (disturbance) => {
    const { dispatch, config, server, state, last } = await openConfig();
    // The spies record the calls and still let them through to the console.
    const logs = (['log', 'info', 'warn', 'error'] as const).map((level) => vi.spyOn(console, level));
    // Registered before the first expectation, so the console is restored even when the test
    // fails.
    onTestFinished(() => void vi.restoreAllMocks());
    // Must be set before the save below is dispatched.
    server.disturb('POST /member/config/me', disturbance);

    const token = JSON.stringify(await answerTo(thunks.generateScimBearerToken()));
    // The thunk is not awaited; the poll on the next line waits for the rejection to arrive.
    dispatch(thunks.updateHomeConfig({ lrsConfig: { lrsSecret: 'hush' } }, { tips: { active: true } }));
    await expect.poll(() => last(reject(UPDATE_MEMBER_CONFIG))).toBeDefined();

    expect(config().design).toEqual({ homeConfig: { tips: { active: true } } });
    // One received request shows that the failed save was not tried again.
    expect(server.received('POST /member/config/me')).toHaveLength(1);
    // memberConfig is left out because the edited configuration, secret included, is meant to stay
    // there.
    const { memberConfig: _, ...rest } = state();
    // Proves that the token really contains the text searched for, without which the last check
    // could pass for nothing.
    expect(token).toContain('made-up');
    const told = [rest, logs.map(({ mock }) => mock.calls), last(reject(UPDATE_MEMBER_CONFIG))?.payload];
    expect(JSON.stringify(told)).not.toMatch(/hush|made-up/);
  },
);

test('the edit of a condition brings a new case where the group has none', async () => {
  const { dispatch } = await openConfig();
  const known = { _id: 'known' };
  const forGroup = expect.objectContaining({ groupDefinitions: [{ groupId: 'g' }] });

  // Dispatching returns the action, so its payload can be examined directly.
  const added = dispatch(mappingEdits.addGroupMappingsCaseCondition(null, 'g')).payload;
  expect(added.case).toEqual(forGroup);
  expect(added.condition._id).not.toBe(added.case.conditions?.[0]._id);
  // The known case comes back unchanged, without the group "g" being added to it.
  expect(dispatch(mappingEdits.updateGroupMappingsCaseConditionField('g', known, 1, 'job')).payload).toEqual({
    case: known,
    conditionIndex: 1,
    value: 'job',
  });
  expect(
    dispatch(mappingEdits.updateGroupMappingsCaseConditionValues('g', null, 0, ['a'])).payload.case,
  ).toEqual(forGroup);
});
