import type { Observable } from 'rxjs';
import type { DesignRecord, MemberConfigRecord } from '../design/records';

/** A picture shipped with the app, as the bundler hands it over. */
export type ShippedImage = number | { readonly uri: string };

export interface AppConfig {
  readonly _ownerMemberId: string;
  /** Ends in "/api/v"; the version number follows. */
  readonly apiUrl: string;
  readonly websocketUrl: string;
  readonly appName: string;
  readonly appFlavour: string;
  readonly appVersion: string;
  readonly environment: string;
  readonly appDisplayName?: string;
  readonly _memberConfigId?: string;
  readonly disableForum?: boolean;
  /** The public web site, without a slash at the end. */
  readonly webSiteUrl?: string;
  /** The maker's domain, such as "example.com": a single sign-on may end on it and on those below it. */
  readonly webDomain?: string;
  /** What the stores know the app by, such as "com.example.app". */
  readonly appId?: string;
  /** Where the players of the two video platforms are, without a slash at the end. */
  readonly youtubeEmbedUrl?: string;
  readonly vimeoPlayerUrl?: string;
  /** Stands in for the terms of use of an organisation that has none of its own. */
  readonly termsText?: string;
  /** Where users write to whose organisation names no address of its own. */
  readonly supportEmail?: string;
  /** Profile pictures are uploaded to the first host and read from the second. */
  readonly storageHost?: string;
  readonly cdnHost?: string;
  /** Who has an address there sees technical details; each begins with its at sign. */
  readonly debugEmailDomains?: readonly string[];
  /**
   * Firms whose trainings and tracked pages log the learner in by the session's token, as "courses.example.com": nobody
   * else's content gets it.
   */
  readonly partnerHosts?: readonly string[];
  /** The app's page in each store, for organisations that name none of their own. */
  readonly storePages?: { readonly android: string; readonly ios: string };
  /** The number by which external trainings know that the app logs a learner in. */
  readonly rawLogin?: number;
  /** Unless it is "production", takes the place of `productionApiUrl` and `stagingApiUrl` in tracked content. */
  readonly API_ROOT?: string;
  readonly productionApiUrl?: string;
  readonly stagingApiUrl?: string;
  /** Where unpacked SCORM packages lie on the web, and the domain that they share with the page around them. */
  readonly __SCORM_BASE_URL?: string;
  readonly __SCORM_BASE_DOMAIN?: string;
}

export type LoginType =
  | 'saml'
  | 'oauth'
  | 'wbt-ldap'
  | 'wbt-soap'
  | 'cross-kn'
  | 'ext-data'
  | 'anonymous'
  | 'google'
  | 'velk'
  | 'email';

export interface LoginButtonStyle {
  readonly btnStyle?: Readonly<Record<string, string | number>>;
  readonly btnTextStyle?: Readonly<Record<string, string | number>>;
}

export interface AlternateLogin {
  readonly loginKey: string;
  readonly loginType: LoginType;
  readonly loginBtnStyles: LoginButtonStyle;
}

export interface LoginField {
  /** Also the key of its text. */
  readonly name: string;
  /** A field of any other type does not show. */
  readonly fieldType?: 'date' | 'string' | (string & {});
}

export interface LoginConfig {
  /** None: e-mail and password. */
  readonly type?: LoginType;
  readonly allowOutsiderLogin?: boolean;
  /** The login page leads to the terms of use. */
  readonly cguOnLoginPage?: boolean;
  readonly alternateLogins?: readonly AlternateLogin[];
  /** What the organisation asks besides the identifier, where people log in by what it knows of them. */
  readonly validateFields?: readonly LoginField[];
  readonly loginColor?: string;
  readonly createColor?: string;
  readonly passwordColor?: string;
  readonly logo?: ShippedImage;
  readonly bgImage?: ShippedImage;
  readonly bgImageStyle?: Readonly<Record<string, string | number>>;
  readonly footerImage?: ShippedImage;
  readonly minPasswordLength?: number;
  readonly minVariationNumber?: number;
  readonly insiderStyle?: LoginButtonStyle;
  readonly outsiderStyle?: LoginButtonStyle;
  readonly samlLoginUrl?: string;
  readonly oauthLoginUrl?: string;
  /** Where a single sign-on ends, with the token in the query. */
  readonly webAppUrl?: string | readonly string[];
  readonly addCustomBack?: boolean;
  readonly webClientId?: string;
  readonly iosClientId?: string;
}

/** Replaced texts: nested as the translation tables are, by locale. */
export type TranslationOverrides = Readonly<Record<string, unknown>>;

export type IntegrationType = 'sco-lesson' | 'sco-track' | 'lms' | 'preview';

/** What a page that embeds the app passes; a phone passes nothing. */
export interface UrlLaunchParams {
  readonly token?: string;
  /** An organisation's id, in spite of its name. */
  readonly userId?: string;
  readonly integrationType?: IntegrationType;
  readonly integrationId?: string;
  readonly isEditionPreview?: boolean;
  readonly previewContext?: string;
}

/** Changes the stored text of the state when it is written, and back when it is read. */
export interface StateTransform {
  readonly in: (text: string) => string;
  readonly out: (text: string) => string;
}

/** What an edition puts in the place of the app's own; a screen adds here what can be replaced of it. */
export interface EditionOverrides {
  readonly loginConfig?: LoginConfig;
}

/** What one client firm's build lays over the base configuration. */
export interface EditionConfig {
  readonly overrides?: EditionOverrides;
  readonly appConfig?: Partial<AppConfig>;
  /** Needed, with its design: the merge says so when it is missing. */
  readonly memberConfig?: MemberConfigRecord;
}

/** What the app is built with. */
export interface AppCreationParams {
  readonly overrides: EditionOverrides;
  readonly appConfig: AppConfig;
  readonly persistence?: {
    /** Slices not to store, besides those never stored. */
    readonly blackLists?: readonly string[];
    /** When not empty, the only slices to store. */
    readonly whitelist?: readonly string[];
  };
  readonly memberConfig?: MemberConfigRecord;
  readonly translations?: TranslationOverrides;
  readonly urlLaunchParams?: UrlLaunchParams;
  readonly getEncryptor?: Observable<StateTransform | null>;
  readonly loaderColor?: string;
  readonly webAppPrefixUrl?: string;
  /** Laid over the base design while no organisation's design applies. */
  readonly overrideDesign?: DesignRecord;
}
