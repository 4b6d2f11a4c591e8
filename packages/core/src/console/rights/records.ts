import type { TextOrFlag } from '../../design/records';
import type { CreatorGroupRecord } from '../creatorGroups/records';

/** A family of rights grants nothing while it is not enabled. */
export interface RightsFamily {
  readonly enabled?: boolean;
}

/** What the holder may create and change. */
export interface EditionRights extends RightsFamily {
  readonly lessons?: {
    readonly all?: boolean;
    /** Its mere presence lets the holder create lessons and edit them. */
    readonly own?: { readonly validation?: TextOrFlag };
    readonly featuredDate?: boolean;
    readonly translation?: { readonly all?: boolean; readonly own?: boolean };
  };
  readonly categories?: { readonly create?: boolean; readonly edit?: boolean };
  readonly config?: {
    readonly creatorGroups?: boolean;
    readonly authorisations?: boolean;
    readonly design?: boolean;
  };
  readonly tips?: { readonly all?: boolean };
}

/** Which groups of learners and which tracks the holder reaches, and where content may go. */
export interface DiffusionRights extends RightsFamily {
  readonly publishToCatalog?: boolean;
  readonly accessAll?: boolean;
  readonly accessingGroupIds?: readonly string[];
  readonly manageAll?: boolean;
  readonly managingGroupIds?: readonly string[];
  readonly canCreate?: boolean;
  readonly notifyAll?: boolean;
  readonly notifyGroupsIds?: readonly string[];
  readonly outputs?: { readonly scorm?: boolean; readonly web?: boolean; readonly application?: boolean };
  readonly accessAllTracks?: boolean;
  readonly accessingTrackIds?: readonly string[];
  readonly manageAllTracks?: boolean;
  readonly managingTrackIds?: readonly string[];
  readonly canCreateTrack?: boolean;
}

export type AnimationScope = 'all' | 'ownCapsules' | 'none';

interface ViewAndEdit {
  readonly view?: AnimationScope;
  readonly edit?: AnimationScope;
}

export interface AnimationRights extends RightsFamily {
  readonly forum?: ViewAndEdit;
  readonly notifications?: ViewAndEdit;
  readonly campaign?: ViewAndEdit;
  readonly live?: Pick<ViewAndEdit, 'edit'>;
  readonly suggestions?: Pick<ViewAndEdit, 'edit'>;
}

export type StatisticsScope = 'global' | 'capsules' | 'users';
export type StatisticsLevel = 'all' | 'restricted' | 'own' | 'none';

export type StatisticsRights = RightsFamily & { readonly [S in StatisticsScope]?: StatisticsLevel } & {
  readonly [S in StatisticsScope as `${S}RestrictedGroups`]?: readonly string[];
};

export interface Rights {
  readonly editionRights?: EditionRights;
  readonly diffusionRights?: DiffusionRights;
  readonly animationRights?: AnimationRights;
  readonly statisticsRights?: StatisticsRights;
}

export interface AuthorisationRecord extends Rights {
  readonly _id?: string;
  /** Stand in for the member's own options while the member acts under it. */
  readonly inheritedOptions?: readonly string[];
}

/** An account for which the member may act. */
export interface AccessingAccountRecord {
  readonly _id?: string;
  readonly authorisation?: AuthorisationRecord;
  readonly creatorGroup?: CreatorGroupRecord;
  readonly login?: string;
  readonly email?: string;
  readonly companyName?: string;
  readonly firstName?: string;
  readonly lastName?: string;
}

/** An authorisation together with the person who holds it. */
export interface GivenAuthorisation {
  readonly user?: { readonly email?: string };
  readonly auth?: AuthorisationRecord & { readonly userId?: string };
}
