/*
 * Holds the settings of the running edition in one module variable, for code that is not handed a
 * configuration. Until `setEdition` is called, each setting is undefined.
 */
import type { AppConfig } from './records';

type EditionSettings = Partial<
  Pick<
    AppConfig,
    | 'apiUrl'
    | 'partnerHosts'
    | 'webSiteUrl'
    | 'webDomain'
    | 'termsText'
    | 'debugEmailDomains'
    | 'supportEmail'
    | 'storageHost'
    | 'cdnHost'
    | 'appId'
    | 'appDisplayName'
    | 'youtubeEmbedUrl'
    | 'vimeoPlayerUrl'
    | 'storePages'
    | 'rawLogin'
    | 'API_ROOT'
    | 'productionApiUrl'
    | 'stagingApiUrl'
    | '__SCORM_BASE_URL'
    | '__SCORM_BASE_DOMAIN'
  >
>;

let settings: EditionSettings = {};

/** What the edition sets for rules that get only a record. */
export const getEdition = (): EditionSettings => settings;

/**
 * Replaces the earlier settings as a whole; nothing is merged.
 */
export function setEdition(edition: EditionSettings): void {
  settings = edition;
}
