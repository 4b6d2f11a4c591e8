import type { AppConfig } from '../config/records';
import { init } from './session';
import { doLoginMobile } from './thunks';

// For tests of what the learning server answers

/** A learner of the sample firm. */
export const maya = { login: 'maya@orlanta.example', password: 'Orlanta-2025' };

export const logInAsMaya = () => doLoginMobile(maya.login, maya.password);

interface Server {
  readonly url: string;
}

export const configFor = ({ url }: Server, _ownerMemberId = ''): AppConfig => ({
  _ownerMemberId,
  apiUrl: `${url}/api/v`,
  websocketUrl: url,
  appName: 'kavrimo-training',
  appFlavour: 'kavrimo-meridane',
  appVersion: '11.9.47',
  environment: 'prod',
});

/** Sends all requests to a server from now on. */
export const connectTo = (server: Server, ownerMemberId?: string): void =>
  init({}, configFor(server, ownerMemberId));
