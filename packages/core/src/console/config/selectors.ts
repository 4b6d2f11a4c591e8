/*
 * Reads the stored configuration and its parts out of the console state. The path runs from config
 * through sections such as design or login to single values, with a fallback where a section is
 * missing. The fallback maps and lists are shared constants, so repeated reads of a missing
 * section return the same reference.
 */
import type { Plain } from '../../common/merge';
import type { DesignRecord, HomeConfig } from '../../design/records';
import { EMPTY_LIST, EMPTY_MAP } from '../empty';
import type { ConsoleState } from '../state';
import { getAuthorsSmallDisplayMode, getTipsWidgetGroupRestrictions } from './homeWidgets';
import type { ConsoleConfig, CustomLogin, GroupMappingCase } from './records';
import { getCriteriaFields } from './settings';

export const config = (state: ConsoleState): ConsoleConfig | undefined => state.memberConfig?.data;

/**
 * Taken from memberConfig itself, beside data, and so not the nativeAppsInfos inside the
 * configuration.
 */
export const releasedAppInfos = (state: ConsoleState) => state.memberConfig?.nativeAppsInfos;
export const getMemberId = (state: ConsoleState): string => config(state)?._memberId ?? '';
export const getSupportEmail = (state: ConsoleState): string => config(state)?.support?.email ?? '';
/**
 * An empty locale also gives "en", whereas the support email above keeps an empty string.
 */
export const getLangConfig = (state: ConsoleState): string => config(state)?.locale || 'en';
export const getInternalSharingPolicy = (state: ConsoleState): unknown =>
  config(state)?.content?.internalSharingPolicy;
export const isMergeAccountEnabled = (state: ConsoleState): boolean => !!config(state)?.mergeAccount?.enabled;

// Integrations

export const lrsConfig = (state: ConsoleState): NonNullable<ConsoleConfig['lrsConfig']> =>
  config(state)?.lrsConfig ?? EMPTY_MAP;

/**
 * A missing configuration, integration or entry counts as switched off.
 */
const isIntegrated =
  (name: 'deepl' | 'canva' | 'speechToText' | 'slack') =>
  (state: ConsoleState): boolean =>
    !!config(state)?.integration?.[name]?.enabled;

export const isDeeplIntegrationEnabled = isIntegrated('deepl');
export const isCanvaIntegrationEnabled = isIntegrated('canva');
/**
 * Depends on the speechToText entry.
 */
export const isAwsTranscribeEnabled = isIntegrated('speechToText');
export const isSlackIntegrationEnabled = isIntegrated('slack');

// Design

export const getDesignConfig = (state: ConsoleState): DesignRecord => config(state)?.design ?? EMPTY_MAP;

/**
 * The catalog is on unless it is expressly disabled.
 */
export function isCatalogActive(state: ConsoleState): boolean {
  const { catalogDisabled } = getDesignConfig(state);
  // The flag can be a boolean or a string. A plain truth test would take the string "false" for
  // disabled, while here it leaves the catalog active.
  return catalogDisabled !== true && catalogDisabled !== 'true';
}

export const isLiveModuleEnabled = (state: ConsoleState): boolean =>
  !!getDesignConfig(state).isLiveModuleEnabled;
export const isTipsModuleEnabled = (state: ConsoleState): boolean =>
  !!getDesignConfig(state).isTipsModuleEnabled;

/**
 * Never undefined, which matters to getTrackListDisplayMode: it answers true for an empty home and
 * false for a missing one.
 */
export const getWidgetHomeConfig = (state: ConsoleState): HomeConfig =>
  getDesignConfig(state).homeConfig ?? EMPTY_MAP;

export const isDisplayAuthorSmallEnabled = (state: ConsoleState): boolean =>
  getAuthorsSmallDisplayMode(getWidgetHomeConfig(state));
export const isDisplayRankingSmallEnabled = (state: ConsoleState): boolean =>
  !!getWidgetHomeConfig(state).rankingSmall?.active;
export const isDisplayGlobalStatsSmallEnabled = (state: ConsoleState): boolean =>
  !!getWidgetHomeConfig(state).globalStatsSmall?.active;
export const getTipsDisplayGroupRestrictionSelector = (state: ConsoleState) =>
  getTipsWidgetGroupRestrictions(getWidgetHomeConfig(state));

// Logins

export const getCustomLogin = (state: ConsoleState): CustomLogin | undefined => config(state)?.customLogin;
/**
 * The empty fallback lets callers destructure at once. Use getCustomLogin where a missing login
 * must be told from an empty one.
 */
export const getLoginConfig = (state: ConsoleState): CustomLogin => getCustomLogin(state) ?? EMPTY_MAP;
export const getCrossKnInfos = (state: ConsoleState) => getLoginConfig(state).crossKnInfos;
export const getDataMappingConfig = (state: ConsoleState): Plain =>
  getLoginConfig(state).dataMapping ?? EMPTY_MAP;
/**
 * Gives undefined, not false, when nothing is set.
 */
export const wbtSyncEnabled = (state: ConsoleState) => getLoginConfig(state).wbtInfos?.syncWithWbtApi;
export const selectCriteriaFields = (state: ConsoleState) => getCriteriaFields(config(state));

export function getCustomDomain(state: ConsoleState): string | undefined {
  const { customDomain, samlConfig } = getLoginConfig(state);
  // An empty domain falls through to the SAML one: '' with a samlConfig domain of 'b' gives 'b'.
  return customDomain || samlConfig?.customDomain;
}

export function isWbt(state: ConsoleState): boolean {
  const { type } = getLoginConfig(state);
  return type === 'wbt-soap' || type === 'wbt-ldap';
}

/**
 * Without a login the answer is an empty list, but a login that lacks mappings gives undefined.
 * This is why it reads getCustomLogin, since getLoginConfig would hide the difference.
 */
export function extDataMapping(state: ConsoleState): readonly unknown[] | undefined {
  const login = getCustomLogin(state);
  return login ? login.extDataMapping?.mappings : EMPTY_LIST;
}

export const getGroupMappingConfig = (state: ConsoleState): readonly GroupMappingCase[] =>
  getLoginConfig(state).groupMappings ?? EMPTY_LIST;

/**
 * A case counts if at least one of its groups is the one asked for; a case without
 * groupDefinitions is left out. The filter builds a new array on each call, so the result cannot
 * be compared by reference to detect a change.
 */
export const getGroupMappingsConfigByGroupId = (
  state: ConsoleState,
  groupId: string,
): readonly GroupMappingCase[] =>
  getGroupMappingConfig(state).filter(({ groupDefinitions }) =>
    groupDefinitions?.some((target) => target.groupId === groupId),
  );
