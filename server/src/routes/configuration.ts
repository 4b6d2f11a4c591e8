/*
 * Answers with the account's configurations, the first of them as the current one.
 */
import { route } from '../route';
import { configurationsOf } from '../state';

export const configurationRoutes = [
  route('GET', { path: '{users}/me/config' }, ({ state, account }) => {
    const allConfigs = configurationsOf(state, account);
    return { allConfigs, currentConfig: allConfigs[0] };
  }),
];
