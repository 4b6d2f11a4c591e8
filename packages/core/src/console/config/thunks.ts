/*
 * Loads, creates and saves the console configuration, and offers edits that change one part of it.
 * The edits take a whole configuration, derive a new one from it, and pass that through
 * `storeAndSave`, which updates the local state before it dispatches the save. Creating and
 * updating share one description of the local copy and differ in endpoint and action type.
 */
import type { HomeConfig } from '../../design/records';
import { type RequestThunk, requestThunk } from '../../requests/request';
import {
  CHECK_UNIQUE_NAME,
  CREATE_MEMBER_CONFIG,
  FETCH_MEMBER_CONFIG,
  GENERATE_SCIM_TOKEN,
  UPDATE_MEMBER_CONFIG,
} from '../../state/actionTypes';
import type { Thunk } from '../../state/store';
import type { Rights } from '../rights/records';
import { type LocalCopy, saveThunk } from '../saves';
import { sendUnattended } from '../unattended';
import { updateConfigLocally, withValueAt } from './edits';
import * as endpoints from './endpoints';
import type { ConsoleConfig } from './records';
import { config as configOf } from './selectors';
import { getAuthorisationTemplates } from './settings';

export const fetchConfig = () => requestThunk(endpoints.memberConfigUrl(), FETCH_MEMBER_CONFIG);

/**
 * Tells `saveThunk` how to read the configuration from the state and how to put one back. Both
 * saves below use it, so they work on the same place in the state.
 */
const copy: LocalCopy<ConsoleConfig> = {
  select: configOf,
  store: (config) => (dispatch) => dispatch(updateConfigLocally(config)),
};

// The server creates by PUT and updates by POST: the builders' names say the opposite
export const createConfig = (record: ConsoleConfig) =>
  saveThunk({ record, endpointOf: endpoints.updateMemberConfigUrl, copy }, CREATE_MEMBER_CONFIG);
export const updateConfig = (record: ConsoleConfig) =>
  saveThunk({ record, endpointOf: endpoints.createMemberConfigUrl, copy }, UPDATE_MEMBER_CONFIG, record);

export const generateScimBearerToken = () =>
  requestThunk(endpoints.generateScimBearerTokenUrl(), GENERATE_SCIM_TOKEN);

export const checkUniqueName = (uniqueName: string) =>
  requestThunk(endpoints.checkUniqueNameAvailability(uniqueName), CHECK_UNIQUE_NAME);

// Edits that are saved at once; the edit stays when the save fails

const storeAndSave =
  (config: ConsoleConfig): RequestThunk<typeof UPDATE_MEMBER_CONFIG> =>
  (dispatch) => {
    // The local update comes first, so the state already holds the edit when the save is
    // dispatched. Callers get the result of the save, not of the local update.
    dispatch(updateConfigLocally(config));
    return dispatch(updateConfig(config));
  };

interface NewTemplate extends Rights {
  readonly memberConfig: ConsoleConfig;
  readonly name: string;
}

export function addToAuthorisationTemplates({
  memberConfig,
  name,
  diffusionRights,
  editionRights,
  animationRights,
  statisticsRights,
}: NewTemplate) {
  // The four rights are picked by name, which keeps `memberConfig` and `name` out of the stored
  // authorisation.
  const authorisation = { diffusionRights, editionRights, animationRights, statisticsRights };
  // The new template goes to the end of a fresh array. Names are not compared, so adding a name
  // twice gives two entries.
  const templates = [...getAuthorisationTemplates(memberConfig), { name, authorisation }];
  return storeAndSave(withValueAt(memberConfig, ['authorisationConfig', 'templates'], templates));
}

/**
 * The save's result is handed to `sendUnattended`, whereas the other two edits return it to their
 * caller.
 */
export const updateHomeConfig =
  (config: ConsoleConfig, homeConfig: HomeConfig): Thunk =>
  (dispatch) =>
    sendUnattended(dispatch(storeAndSave(withValueAt(config, ['design', 'homeConfig'], homeConfig))));

interface MenuItemConditions {
  readonly config: ConsoleConfig;
  /**
   * Set as the item's `isVisibleConditions` in one piece; nothing here merges it with earlier
   * conditions.
   */
  readonly updatedConditions: readonly unknown[];
  readonly menuItemIndex: number;
}

/** Without such an item the configuration is saved as it is. */
export const updateMenuItemConditionConfig = ({
  config,
  updatedConditions,
  menuItemIndex,
}: MenuItemConditions) =>
  storeAndSave(
    config.design?.menuItems?.[menuItemIndex]
      ? withValueAt(config, ['design', 'menuItems', menuItemIndex, 'isVisibleConditions'], updatedConditions)
      : config,
  );
