import { acting } from '../requests/acting';
import { endpoint, path } from '../requests/endpoint';
import type { UploadAddress } from '../state/actions/session';
import type { TipRecord } from './records';

// The requests of those who make tips

/** Creates the tip or replaces it: the device names it. */
export const createTipsUrl = (tip: TipRecord) =>
  endpoint<TipRecord>('PUT', path`member/tips/${tip.cid}`, acting({ json: tip }));

/** The user's own tips, whatever has become of them. */
export const getFetchTipsByUserIdUrl = () =>
  endpoint<readonly TipRecord[]>('GET', path`member/tips`, acting());

export const getPublishTipUrl = (tipCid: string) =>
  endpoint('PUT', path`member/tips/publish/${tipCid}`, acting({ json: {} }));

export const getUnpublishTipUrl = (tipCid: string) =>
  endpoint('PUT', path`member/tips/unpublish/${tipCid}`, acting({ json: {} }));

export const getDeleteTipUrl = (tipCid: string) =>
  endpoint('DELETE', path`member/tips/delete/${tipCid}`, acting());

export const getLargeFileSignedRequestUrl = (fileName: string, mimeType: string) =>
  endpoint<UploadAddress>('GET', path`member/videos/signed-upload-request`, {
    query: { fileName, mimeType },
  });
