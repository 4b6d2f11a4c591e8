import type { LoginType } from '@meridane/core/config/records';
import type { RequestError } from '@meridane/core/state/lifecycle';
import type { LoginStep } from './loginSteps';

/** What keeps the server from judging a login; named after its text. */
export type Obstacle = 'networkUnavailable' | 'serverUnavailable' | 'tooManyAttempts';

/** What the login screen knows, apart from which layers are open. */
export interface LoginState {
  readonly currentStep: LoginStep;
  readonly email: string;
  readonly password: string;
  /** Login and password of the shop that vouches for a new account. */
  readonly parentLogin: string;
  readonly parentPassword: string;
  /** Where buttons are offered, the user has asked for the login by address. */
  readonly outsiderLoginSelected: boolean;
  /** The login under way in the layer for other logins. */
  readonly currentLoginType: LoginType | null;
  /** A request of the current step is on its way. */
  readonly loading: boolean;
  /** The user is in: the app gets ready. */
  readonly mainDataLoading: boolean;
  /** The new account exists, whatever has failed since. */
  readonly isCreated: boolean;
  readonly emailSent: boolean;
  readonly errorEmail: boolean;
  /** The password is too weak, or a login failed for another reason than a wrong one. */
  readonly errorPassword: boolean;
  readonly errorParentPassword: boolean;
  readonly loginExist: boolean;
  /** The login or its password is wrong. */
  readonly invalidLogin: boolean;
  readonly errorChangePassword: RequestError | null;
  readonly networkError: Obstacle | null;
  // What only an edition's own login component shows.
  readonly error: boolean;
  readonly err: RequestError | null;
}

export const START: LoginState = {
  currentStep: 'step1-create',
  email: '',
  password: '',
  parentLogin: '',
  parentPassword: '',
  outsiderLoginSelected: false,
  currentLoginType: null,
  loading: false,
  mainDataLoading: false,
  isCreated: false,
  emailSent: false,
  errorEmail: false,
  errorPassword: false,
  errorParentPassword: false,
  loginExist: false,
  invalidLogin: false,
  errorChangePassword: null,
  networkError: null,
  error: false,
  err: null,
};
