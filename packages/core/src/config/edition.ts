import type { AppConfig } from './records';

type EditionSettings = Pick<
  AppConfig,
  | 'webSiteUrl'
  | 'webDomain'
  | 'termsText'
  | 'debugEmailDomains'
  | 'supportEmail'
  | 'appId'
  | 'youtubeEmbedUrl'
  | 'vimeoPlayerUrl'
  | 'storePages'
>;

let settings: EditionSettings = {};

/** What the edition sets for rules that get only a record. */
export const getEdition = (): EditionSettings => settings;

export function setEdition(edition: EditionSettings): void {
  settings = edition;
}
