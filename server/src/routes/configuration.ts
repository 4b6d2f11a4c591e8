import { route } from '../route';

export const configurationRoutes = [
  route('GET', { path: '{users}/me/config' }, ({ state }) => ({
    allConfigs: state.content.configurations,
    currentConfig: state.content.configurations[0],
  })),
];
