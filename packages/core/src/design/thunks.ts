import { type RequestThunk, requestThunk } from '../requests/request';
import { FETCH_ALL_DESIGNS, FETCH_USER_CONFIG } from '../state/actionTypes';
import { getConfig } from './endpoints';

/** The organisations' designs. */
export const fetchAllDesigns = (): RequestThunk<typeof FETCH_ALL_DESIGNS> =>
  requestThunk(getConfig(), FETCH_ALL_DESIGNS);

/** The same answer, for what the organisations allow: another slice keeps it. */
export const fetchConfig = (): RequestThunk<typeof FETCH_USER_CONFIG> =>
  requestThunk(getConfig(), FETCH_USER_CONFIG);

export const refreshAllDesign = fetchAllDesigns;
export const refreshConfig = fetchConfig;
