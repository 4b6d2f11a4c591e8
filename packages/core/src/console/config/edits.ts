/*
 * Turns single changes to a configuration into thunks. Each editor builds a copy through
 * withValueAt, and store dispatches it as UPDATE_CONFIG_LOCALY. The starting point is the
 * configuration passed in, not the one in the state, so successive edits must each be given the
 * latest result or the earlier ones are lost.
 */
import { type KeyPath, setAt } from '../../authoring/keyPath';
import type { Plain } from '../../common/merge';
import { produce } from '../../common/produce';
import { UPDATE_CONFIG_LOCALY } from '../../state/actionTypes';
import type { Thunk } from '../../state/store';
import type { Maybe } from '../ids';
import type { ConsoleConfig, GroupMappingCase, SourceMapping, WbtInfos } from './records';
import { getExternalSourceIndex } from './settings';

// Each edit takes the caller's configuration and stores a changed copy; nothing is sent

export const updateConfigLocally = (config: ConsoleConfig) =>
  ({ type: UPDATE_CONFIG_LOCALY, config }) as const;

/** A copy with one place set; what is missing on the way there is created. */
export const withValueAt = (config: ConsoleConfig, place: KeyPath, value: unknown): ConsoleConfig =>
  produce(config, (draft) => setAt(draft, place, value));

const store =
  (config: ConsoleConfig): Thunk =>
  (dispatch) => {
    dispatch(updateConfigLocally(config));
  };

/**
 * The place comes from the caller, for example ['design', 'mainColor'], and is not limited to
 * colours.
 */
export const changeColor = (config: ConsoleConfig, place: KeyPath, value: unknown) =>
  store(withValueAt(config, place, value));

/**
 * Fixes the path once and returns an editor for it. The value is set as a whole: a WbtInfos
 * holding only baseUrl leaves no login or password behind.
 */
const editOf =
  <Value>(...place: KeyPath) =>
  (config: ConsoleConfig, value: Value) =>
    store(withValueAt(config, place, value));

export const updateLrsUrl = editOf<string>('lrsConfig', 'lrsUrl');
export const updateLrsLogin = editOf<string>('lrsConfig', 'lrsLogin');
export const updateLrsSecret = editOf<string>('lrsConfig', 'lrsSecret');
export const updateSupportEmail = editOf<string>('support', 'email');
export const updateSharingPolicy = editOf<unknown>('content', 'internalSharingPolicy');
export const updateLangConfig = editOf<string>('locale');

export const updateDataMapping = editOf<Plain>('customLogin', 'dataMapping');
/**
 * Expects the full list of cases, not the one that changed.
 */
export const updateGroupMapping = editOf<readonly GroupMappingCase[]>('customLogin', 'groupMappings');
export const updateLoginConfig = editOf<Plain>('customLogin', 'infos');
export const updateWbtInfos = editOf<WbtInfos>('customLogin', 'wbtInfos');
export const updateApiKey = editOf<string>('customLogin', 'google', 'apiKey');
/**
 * An empty mode also becomes "default", which ?? would have let through.
 */
export const updateLoginMode = (config: ConsoleConfig, mode?: Maybe<string>) =>
  store(withValueAt(config, ['customLogin', 'type'], mode || 'default'));

/** A name that no source has changes nothing. */
const mappingEditOf =
  (field: keyof SourceMapping) =>
  (
    config: ConsoleConfig,
    sourceName: string,
    mappingIndex: number,
    mappingType?: Maybe<string>,
    value?: unknown,
  ) => {
    // The path addresses sources by position, so the name is resolved first. If two sources share
    // a name, the first is edited.
    const source = getExternalSourceIndex(config, sourceName);
    // For source 0, mapping 0, no type and the field "sources", the path is integration,
    // lessonExtDataSources, 0, mappings, 0, lesson, data, sources.
    const place = [
      'integration',
      'lessonExtDataSources',
      source,
      'mappings',
      mappingIndex,
      mappingType ?? 'lesson',
      'data',
      field,
    ];
    // An index of -1 must not become a key in the path. The unchanged configuration is still
    // dispatched, so it takes the place of the stored one even then.
    return store(source === -1 ? config : withValueAt(config, place, value));
  };

export const editSourceMappingForExternalSource = mappingEditOf('sources');
export const editDestinationMappingForExternalSource = mappingEditOf('destination');
export const editValueInterpolationForExternalSource = mappingEditOf('valueInterpolation');
