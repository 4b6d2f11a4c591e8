import { path } from '../../requests/endpoint';
import { requestThunk } from '../../requests/request';
import { FETCH_MEMBER_OPTIONS } from '../../state/actionTypes';
import { memberEndpoint } from '../endpoint';

export const getOptions = () => memberEndpoint<readonly string[]>('GET', path`member/me/options`);

/** The features that are switched on for the acting account. */
export const fetchOptions = () => requestThunk(getOptions(), FETCH_MEMBER_OPTIONS);
