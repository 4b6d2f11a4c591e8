import type { Plain } from '../../common/merge';
import type { MemberConfigRecord, NativeAppsInfos } from '../../design/records';
import type { Rights } from '../rights/records';

export interface GroupMappingCondition {
  readonly _id?: string;
  readonly type?: string;
  /** A field of the user's record. */
  readonly attributeName?: string;
  readonly acceptedValues?: readonly unknown[];
}

/** Puts the users who meet all its conditions into its groups. */
export interface GroupMappingCase {
  readonly _id?: string;
  readonly groupDefinitions?: readonly { readonly groupId?: string }[];
  readonly conditions?: readonly GroupMappingCondition[];
}

/** How the outside directory of users is reached. */
export interface WbtInfos {
  readonly baseUrl?: string;
  readonly login?: string;
  readonly password?: string;
  readonly syncWithWbtApi?: boolean;
  readonly fetchUserInfosUponLogin?: boolean;
}

export interface CustomLogin {
  readonly type?: string;
  /** The set-up of the login form. */
  readonly infos?: Plain;
  readonly customDomain?: string;
  readonly samlConfig?: { readonly customDomain?: string };
  readonly dataMapping?: Plain;
  readonly wbtInfos?: WbtInfos;
  readonly groupMappings?: readonly GroupMappingCase[];
  readonly extDataMapping?: { readonly mappings?: readonly unknown[] };
  readonly criteriaFields?: Plain;
  readonly crossKnInfos?: Plain;
  readonly google?: { readonly apiKey?: string };
}

export interface GoogleIntegration {
  readonly groups?: { readonly domain?: string };
  readonly jsonAuth?: { readonly client_email?: string; readonly private_key?: string };
  readonly serviceAccountEmail?: string;
}

export interface SourceMapping {
  readonly sources?: unknown;
  readonly destination?: unknown;
  readonly valueInterpolation?: unknown;
}

/** An outside system that lessons take data from. */
export interface ExternalSource {
  readonly name?: string;
  /** Each holds one entry for each type of mapping, such as "lesson". */
  readonly mappings?: readonly { readonly [type: string]: { readonly data?: SourceMapping } | undefined }[];
}

export interface AuthorisationTemplate {
  readonly name?: string;
  readonly authorisation?: Rights;
}

interface Switch {
  readonly enabled?: boolean;
}

/** An organisation's whole set-up. It holds passwords and keys: never store it on the device, never log it. */
export interface ConsoleConfig extends Partial<MemberConfigRecord> {
  readonly locale?: string;
  readonly videoService?: string;
  /** The learning record store. */
  readonly lrsConfig?: { readonly lrsUrl?: string; readonly lrsLogin?: string; readonly lrsSecret?: string };
  readonly mergeAccount?: Switch;
  readonly content?: { readonly internalSharingPolicy?: unknown };
  readonly integration?: {
    readonly deepl?: Switch;
    readonly canva?: Switch;
    readonly speechToText?: Switch;
    readonly slack?: Switch;
    readonly libcast?: Plain;
    readonly google?: GoogleIntegration;
    readonly lessonExtDataSources?: readonly ExternalSource[];
  };
  readonly authorisationConfig?: { readonly templates?: readonly AuthorisationTemplate[] };
  readonly nativeAppsInfos?: NativeAppsInfos & {
    readonly buildParams?: { readonly appConfig?: { readonly appDisplayName?: string } };
  };
  readonly customLogin?: CustomLogin;
  readonly memberLogins?: readonly { readonly loginType?: string }[];
}
