import type { IntegrationType } from '../../config/records';
import type { MemberConfigRecord, NativeAppsInfos, TextByLocale } from '../../design/records';
import type { ById } from '../status';

/** What the app knows of its organisation, its terms of use, and small states that outlive a screen. */
export interface AppContextState {
  readonly fetchConfigLoading: boolean;
  /** Every organisation under which the user may work. */
  readonly allConfigs?: readonly MemberConfigRecord[];
  /** The `_memberId` of the selected one. */
  readonly selectedConfigId?: string;
  /** For which organisation each queued record was made, by its key, where the user has changed it since. */
  readonly organisationsOfWork?: ById<string>;
  readonly supportInfos?: MemberConfigRecord['support'];
  readonly appsInfos?: NativeAppsInfos;
  readonly tosVersion?: number;
  readonly tosContent?: TextByLocale | null;
  readonly tosUrl?: TextByLocale | null;
  readonly legalMentionsUrl?: string;
  /** The `_id` of the member configuration whose design is shown. */
  readonly selectedDesign?: string;
  readonly appVersion?: string;
  readonly integrationType?: IntegrationType | null;
  readonly integrationId?: string;
  readonly isEditionPreview?: boolean;
  readonly displayCgus?: boolean;
  readonly showPublishTipsModal?: boolean;
  readonly discussionInCreation?: string | null;
  /** Several discussions are being written: the user must pick one. */
  readonly chooseEditDiscussion?: boolean;
  readonly activeReplyingDiscussionId?: string | null;
  /** Open comments of a lesson, or of one of its pages. */
  readonly showComments?: { readonly _lessonId: string; readonly _notionId: string | null };
  /** The help on quizzes is due. */
  readonly lessonTutorial: boolean | null;
  readonly lessonTutorialDismissed?: boolean;
  /** The points of the avatar level whose evolution the user closed last. */
  readonly dismissedAvatar?: number;
  /** A merge modal was closed since the profile came. Before a merge has begun, the profile has no place to note it. */
  readonly mergeOfferDismissed?: boolean;
}

export const initialAppContext: AppContextState = { fetchConfigLoading: false, lessonTutorial: null };
