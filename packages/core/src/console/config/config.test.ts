/*
 * Checks in tables how configuration values are read, once through selectors on a console state
 * and once through functions that take the record itself. The rows dwell on missing, empty and
 * oddly typed values, where the fallbacks differ from one reader to the next. A second group
 * covers which users the group mappings select and how a new case is found by its group.
 */
import { describe, expect, it } from 'vitest';
import { hasOptionBarcodeScanner as ofRights } from '../rights/options';
import type { ConsoleState } from '../state';
import { stateWith } from '../testing';
import { createGroupMappingCaseFromGroupId, findMatchingUsersFromGroupMappings } from './groupMappings';
import { getLessonBlocDisplayMode, getTrackListDisplayMode } from './homeWidgets';
import { hasOptionBarcodeScanner } from './options';
import type { ConsoleConfig } from './records';
import * as selectors from './selectors';
import * as settings from './settings';

/**
 * Places the record under memberConfig.data, where the selectors look. Without an argument data is
 * undefined, as when no configuration has been stored.
 */
const withConfig = (data?: ConsoleConfig) => stateWith({ memberConfig: { data } });

describe('the configuration', () => {
  // The last four rows pin two opposite fallbacks. Without customLogin, extDataMapping gives an
  // empty list and selectCriteriaFields gives undefined; with an empty customLogin it is the other
  // way round.
  it.each<[(state: ConsoleState) => unknown, ConsoleConfig | undefined, unknown]>([
    [selectors.getLangConfig, undefined, 'en'],
    [selectors.getSupportEmail, undefined, ''],
    [selectors.isCatalogActive, {}, true],
    [selectors.isCatalogActive, { design: { catalogDisabled: true } }, false],
    [selectors.isCatalogActive, { design: { catalogDisabled: 'false' } }, true],
    [selectors.isAwsTranscribeEnabled, { integration: { speechToText: { enabled: true } } }, true],
    [
      selectors.getCustomDomain,
      { customLogin: { customDomain: '', samlConfig: { customDomain: 'b' } } },
      'b',
    ],
    [selectors.isWbt, { customLogin: { type: 'wbt-ldap' } }, true],
    [selectors.extDataMapping, {}, []],
    [selectors.extDataMapping, { customLogin: {} }, undefined],
    [selectors.selectCriteriaFields, {}, undefined],
    [selectors.selectCriteriaFields, { customLogin: {} }, {}],
  ])('in the state, case %#', (select, config, expected) => {
    expect(select(withConfig(config))).toEqual(expected);
  });

  // Source "b" is found at index 1. For "c" the index is -1, which reads undefined from the list
  // and ends in the empty default.
  const sources = { integration: { lessonExtDataSources: [{ name: 'a' }, { name: 'b' }] } };

  // An empty libcast object is enough to choose "libcast", but a videoService of its own wins. The
  // configuration wrapped in an array yields undefined, since only a plain object is read.
  it.each<[(config: ConsoleConfig) => unknown, ConsoleConfig, unknown]>([
    [settings.videoService, {}, 'internal'],
    [settings.videoService, { integration: { libcast: {} } }, 'libcast'],
    [settings.videoService, { videoService: 'own', integration: { libcast: {} } }, 'own'],
    [settings.isDefaultLoginType, { memberLogins: [] }, true],
    [settings.isDefaultLoginType, { memberLogins: [{ loginType: 'default' }, { loginType: 'saml' }] }, false],
    [settings.extractCrossKnInfos, { customLogin: { crossKnInfos: { a: 1 } } }, { a: 1 }],
    [(config) => settings.extractCrossKnInfos([config]), { customLogin: { crossKnInfos: {} } }, undefined],
    [(config) => settings.getExternalSource(config, 'b'), sources, { name: 'b' }],
    [(config) => settings.getExternalSource(config, 'c'), sources, {}],
  ])('as a record, case %#', (read, config, expected) => {
    expect(read(config)).toEqual(expected);
  });

  // A missing home shows no tracks, whereas an empty one does, because only an existing home can
  // leave the tracks entry out. With both lesson widgets active the carousel decides.
  it.each([
    [undefined, 'none', false],
    [{}, 'none', true],
    [{ lessonFeatured: { active: true }, tracks: {} }, 'condensed', false],
    [
      { lessonFeatured: { active: true }, lessonCarousel: { active: true }, tracks: { active: true } },
      'extended',
      true,
    ],
  ])('of the home %j shows lessons %s, and tracks: %s', (home, lessons, tracks) => {
    expect([getLessonBlocDisplayMode(home), getTrackListDisplayMode(home)]).toEqual([lessons, tracks]);
  });

  // Both modules export the same function name, hence the alias ofRights for the stricter one.
  it('knows the misspelt option that the rights do not', () => {
    const record = { options: ['barecode-scan'] };
    expect([hasOptionBarcodeScanner(record), ofRights(record)]).toEqual([true, false]);
  });
});

describe('group mappings', () => {
  const users = [{ shop: 'a', job: 'till' }, { shop: 'a', job: 'garden' }, { shop: 'b' }];
  // Leaves out _id and type, which the matching does not read.
  const has = (attributeName: string, ...acceptedValues: string[]) => ({ attributeName, acceptedValues });

  // Conditions within a case must all hold, so only user 1 is both in shop "a" and in the garden.
  // Separate cases add up: the first row without cases keeps everybody, and a case with no
  // conditions selects nobody.
  it.each([
    [[], [0, 1, 2]],
    [[{ conditions: [] }], []],
    [[{ conditions: [has('shop', 'a'), has('job', 'garden')] }], [1]],
    [
      [{ conditions: [has('shop', 'b', 'a')] }, { conditions: [has('job', 'till')] }],
      [0, 1, 2],
    ],
  ])('%j match the users %j', (cases, expected) => {
    expect(findMatchingUsersFromGroupMappings(users, cases)).toEqual(expected.map((i) => users[i]));
  });

  it('are made for a group, and found by it', () => {
    // map also passes an index and the array, which the creator ignores as it declares one
    // parameter.
    const groupMappings = ['a', 'b'].map(createGroupMappingCaseFromGroupId);
    // Ids are generated, so only their prefix can be expected.
    const _id = expect.stringMatching(/^local-c/);
    expect(
      selectors.getGroupMappingsConfigByGroupId(withConfig({ customLogin: { groupMappings } }), 'b'),
    ).toEqual([
      {
        _id,
        groupDefinitions: [{ groupId: 'b' }],
        conditions: [{ _id, type: 'checkAttributeValue', attributeName: '', acceptedValues: [] }],
      },
    ]);
  });
});
