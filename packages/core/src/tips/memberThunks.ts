import { type RequestThunk, requestThunk } from '../requests/request';
import {
  CREATE_OR_UPDATE_TIP,
  DELETE_TIP,
  FETCH_EDIT_TIPS,
  GET_SIGNED_REQUEST_URL,
  PUBLISH_TIP,
  UNPUBLISH_TIP,
} from '../state/actionTypes';
import * as endpoints from './memberEndpoints';
import { cleanupTipForPublication } from './publication';
import type { TipRecord } from './records';

// What an author asks of the server

/** Sends a working copy that waits to be published. */
export function createorUpdateTip(tip: TipRecord): RequestThunk<typeof CREATE_OR_UPDATE_TIP> {
  const sent = cleanupTipForPublication(tip);
  const { clientCreatedAt } = sent;
  return requestThunk(endpoints.createTipsUrl(sent), CREATE_OR_UPDATE_TIP, { ...tip, clientCreatedAt });
}

export const fetchEditTips = (): RequestThunk<typeof FETCH_EDIT_TIPS> =>
  requestThunk(endpoints.getFetchTipsByUserIdUrl(), FETCH_EDIT_TIPS);

export const publishTip = (tip: TipRecord): RequestThunk<typeof PUBLISH_TIP> =>
  requestThunk(endpoints.getPublishTipUrl(tip.cid), PUBLISH_TIP, tip);

export const unpublishTip = (tip: TipRecord): RequestThunk<typeof UNPUBLISH_TIP> =>
  requestThunk(endpoints.getUnpublishTipUrl(tip.cid), UNPUBLISH_TIP, tip);

export const deleteTip = (tip: TipRecord): RequestThunk<typeof DELETE_TIP> =>
  requestThunk(endpoints.getDeleteTipUrl(tip.cid), DELETE_TIP, tip);

/** Where to put a large file. */
export const getLargeFileSignedRequest = (
  fileName: string,
  mimeType: string,
): RequestThunk<typeof GET_SIGNED_REQUEST_URL> =>
  requestThunk(endpoints.getLargeFileSignedRequestUrl(fileName, mimeType), GET_SIGNED_REQUEST_URL);
