import type {
  ActiveTipsRecord,
  TipAsset,
  TipMoods,
  TipRecord,
  TipsMetricAction,
  TipUploadType,
} from '../../tips/records';
import type {
  ADD_MOOD_TO_TIPS,
  ADD_USER_TIPS_METRIC_ACTION,
  CREATE_OR_UPDATE_TIP,
  CREATE_OR_UPDATE_TIPS_ACTIVE,
  CREATE_TIP_FILE_UPLOAD,
  CREATE_TIP_LOCAL,
  DELETE_MULTIPLE_TIP_LOCAL,
  DELETE_TIP,
  FETCH_EDIT_TIPS,
  FETCH_TIP,
  FETCH_TIPS,
  FETCH_TIPS_ACTIVE,
  FETCH_USER_TIPS_METRICS,
  GET_SIGNED_REQUEST_URL,
  PUBLISH_TIP,
  REMOVE_MOOD_TO_TIPS,
  SEND_CREATE_TIPS_ACTIVE,
  TIP_ASSET_SET_FRAMES,
  TIP_START_UPLOAD,
  TIP_UPLOAD_PROGRESS,
  TIP_UPLOAD_REJECTED,
  TIP_UPLOAD_RESOLVED,
  UNPUBLISH_TIP,
  UPDATE_TIP_LOCAL,
} from '../actionTypes';
import type { Request } from '../request';
import type { ById } from '../status';
import type { UploadAddress } from './session';

export interface TipsRequests {
  [FETCH_TIPS]: Request<undefined, readonly TipRecord[]>;
  [FETCH_TIP]: Request<undefined, TipRecord>;
  [FETCH_EDIT_TIPS]: Request<undefined, readonly TipRecord[]>;
  /** Asked with the working copy itself, so that the answer can be told from a later change. */
  [CREATE_OR_UPDATE_TIP]: Request<TipRecord, TipRecord>;
  [DELETE_TIP]: Request<TipRecord, unknown>;
  [PUBLISH_TIP]: Request<TipRecord, unknown>;
  [UNPUBLISH_TIP]: Request<TipRecord, unknown>;
  [GET_SIGNED_REQUEST_URL]: Request<undefined, UploadAddress>;
  [FETCH_TIPS_ACTIVE]: Request<undefined, readonly ActiveTipsRecord[]>;
  [SEND_CREATE_TIPS_ACTIVE]: Request<ActiveTipsRecord, ActiveTipsRecord>;
  [FETCH_USER_TIPS_METRICS]: Request<undefined, ById<TipMoods>>;
  [ADD_MOOD_TO_TIPS]: Request<TipsMetricAction, unknown>;
  [REMOVE_MOOD_TO_TIPS]: Request<TipsMetricAction, unknown>;
}

interface OfUpload<Fields = unknown> {
  readonly data: { readonly sourceFilePath: string } & Fields;
}

export interface TipsActions {
  [CREATE_TIP_LOCAL]: { readonly tip: TipRecord };
  [UPDATE_TIP_LOCAL]: { readonly tip: TipRecord };
  [DELETE_MULTIPLE_TIP_LOCAL]: { readonly tipsIds: readonly string[] };
  [CREATE_TIP_FILE_UPLOAD]: OfUpload<{
    readonly tipCid: string;
    readonly assetCid?: string;
    readonly type: TipUploadType;
  }>;
  [TIP_START_UPLOAD]: OfUpload;
  [TIP_UPLOAD_PROGRESS]: OfUpload<{ readonly progress: number }>;
  [TIP_UPLOAD_RESOLVED]: OfUpload<{ readonly finalUrl: string }>;
  [TIP_UPLOAD_REJECTED]: OfUpload<{ readonly error?: string | null }>;
  [TIP_ASSET_SET_FRAMES]: { readonly data: { readonly asset: TipAsset; readonly frames: readonly string[] } };
  [CREATE_OR_UPDATE_TIPS_ACTIVE]: { readonly tipsId: string; readonly tipsActive: ActiveTipsRecord };
  [ADD_USER_TIPS_METRIC_ACTION]: { readonly action: TipsMetricAction };
}
