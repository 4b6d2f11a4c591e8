/*
 * Pairs each media endpoint with the action type of its request. Creating and updating a reference
 * share UPLOAD_MEDIA, so the type alone does not tell them apart.
 */
import { requestThunk } from '../../requests/request';
import {
  ENABLE_SUBTITLE_ON_MEDIA,
  FETCH_MEDIA_LIST,
  REMOVE_MEDIA,
  UPLOAD_MEDIA,
} from '../../state/actionTypes';
import * as endpoints from './endpoints';
import type { MediaReference } from './records';

export const fetchMediaList = () => requestThunk(endpoints.getMediasUrl(), FETCH_MEDIA_LIST);

/**
 * Fields left out are filled in, so the body has type, data and service even for a call without
 * arguments.
 */
export const createMediaReference = ({ type = '', data = {}, service = '' }: Partial<MediaReference> = {}) =>
  requestThunk(endpoints.createMediaReferenceUrl({ type, data, service }), UPLOAD_MEDIA);

export const updateMediaReference = (update: endpoints.MediaUpdate = {}) =>
  requestThunk(endpoints.updateMediaReferenceUrl(update), UPLOAD_MEDIA);

export const deleteMediaReference = ({ mediaId = '' }: Partial<endpoints.AboutMedia> = {}) =>
  requestThunk(endpoints.deleteMediaUrl({ mediaId }), REMOVE_MEDIA, { mediaId });

export const enableSubtitleOnMedia = ({ mediaId = '' }: Partial<endpoints.AboutMedia> = {}) =>
  requestThunk(endpoints.enableSubtitleOnMediaUrl({ mediaId }), ENABLE_SUBTITLE_ON_MEDIA);
