/*
 * Answers questions about a configuration passed as an argument, so it works for an edited copy as
 * well as for the stored one. A missing configuration is accepted and leads to undefined or a
 * default. The lookup of outside sources also serves the edits, which need a position, while
 * readers get the source itself.
 */
import { isPlain, type Plain } from '../../common/merge';
import { entryOf } from '../../common/unknown';
import { EMPTY_LIST, EMPTY_MAP } from '../empty';
import type { Maybe } from '../ids';
import type { AuthorisationTemplate, ConsoleConfig, ExternalSource } from './records';

// What a given configuration says

type Config = Maybe<ConsoleConfig>;

export const isMap = isPlain;
/**
 * Judged by _id alone, so a configuration that was built locally without one counts as not loaded.
 */
export const isConfigLoaded = (config: Config): boolean => !!config?._id;

export const getAppDisplayName = (config: Config) =>
  config?.nativeAppsInfos?.buildParams?.appConfig?.appDisplayName;

/**
 * A service named outright wins, then the mere presence of a libcast entry, even an empty one,
 * then "internal".
 */
export const videoService = (config: Config): string =>
  config?.videoService || (config?.integration?.libcast ? 'libcast' : 'internal');

export const getAuthorisationTemplates = (config: Config): readonly AuthorisationTemplate[] =>
  config?.authorisationConfig?.templates ?? EMPTY_LIST;

// Google

export const getGoogleIntegrationInfos = (config: Config) => config?.integration?.google;
/**
 * A groups entry without a domain, or with an empty one, does not count.
 */
export const hasGoogleGroupIntegration = (config: Config): boolean =>
  !!getGoogleIntegrationInfos(config)?.groups?.domain;
export const getGoogleAuth = (config: Config) => getGoogleIntegrationInfos(config)?.jsonAuth;
export const getGoogleClientEmail = (config: Config) => getGoogleAuth(config)?.client_email;
export const getGooglePrivateKey = (config: Config) => getGoogleAuth(config)?.private_key;
export const getGoogleServiceAccountOwnerEmail = (config: Config) =>
  getGoogleIntegrationInfos(config)?.serviceAccountEmail;

// Logins

const wbtInfos = (config: Config) => config?.customLogin?.wbtInfos;

/**
 * Undefined when there is no such set-up, so test it for truth and not against false.
 */
export const hasWbtUserInfoSync = (config: Config) => wbtInfos(config)?.fetchUserInfosUponLogin;
export const wbtBaseUrl = (config: Config) => wbtInfos(config)?.baseUrl;
export const wbtAdminLogin = (config: Config) => wbtInfos(config)?.login;
export const wbtAdminPassword = (config: Config) => wbtInfos(config)?.password;

/**
 * True for a missing list and also for an empty one, because every holds when there is nothing to
 * check. A single login of another type makes it false.
 */
export const isDefaultLoginType = (config: Config): boolean =>
  config?.memberLogins?.every(({ loginType }) => loginType === 'default') ?? true;

/**
 * Undefined says there is no custom login at all; an empty map says there is one without criteria.
 */
export const getCriteriaFields = (config: Config): Plain | undefined =>
  config?.customLogin ? (config.customLogin.criteriaFields ?? EMPTY_MAP) : undefined;

/**
 * Accepts unknown input: anything but a plain object, such as an array around the configuration,
 * gives undefined.
 */
export const extractCrossKnInfos = (config: unknown): unknown =>
  isMap(config) ? entryOf(config.customLogin, 'crossKnInfos') : undefined;

// Outside sources of lesson data

export const createDefaultDataSource = (_name?: string): ExternalSource => ({});

const sourcesOf = (config: Config): readonly ExternalSource[] =>
  config?.integration?.lessonExtDataSources ?? EMPTY_LIST;

/**
 * Returns -1 for an unknown name, which callers must check before using it in a path.
 */
export const getExternalSourceIndex = (config: Config, name: string): number =>
  sourcesOf(config).findIndex((source) => source.name === name);

/**
 * An index of -1 reads undefined and so gives an empty source. The caller cannot tell that from a
 * stored source without content; the index can.
 */
export const getExternalSource = (config: Config, name: string): ExternalSource =>
  sourcesOf(config)[getExternalSourceIndex(config, name)] ?? createDefaultDataSource(name);

/**
 * index is the position in the source's mappings, and mappingType the key within that entry, such
 * as "lesson".
 */
interface MappingPlace {
  readonly dataSource?: Maybe<ExternalSource>;
  readonly mappingType: string;
  readonly index: number;
}

/**
 * Gives false without a source, undefined when the mapping or its data is missing, and otherwise
 * the stored value as it is.
 */
export const getValueInterpolationForMappingType = ({
  dataSource,
  mappingType,
  index,
}: MappingPlace): unknown =>
  !!dataSource && dataSource.mappings?.[index]?.[mappingType]?.data?.valueInterpolation;
