/*
 * Describes the GET request for the user's own configuration, with its answer typed.
 */
import { endpoint, path } from '../requests/endpoint';
import type { ConfigAnswer } from '../state/actions/context';

export const getConfig = () => endpoint<ConfigAnswer>('GET', path`{users}/me/config`);
