import { entryOf } from '@meridane/core/common/unknown';
import type { LoginType } from '@meridane/core/config/records';
import { getCurrentOwnerMemberId } from '@meridane/core/context/organisation';
import { fetchConfig } from '@meridane/core/design/thunks';
import { isUnanswered } from '@meridane/core/requests/refusals';
import { createUser, passRecoveryEmail } from '@meridane/core/session/account';
import { type Credentials, chooseLoginRequest } from '@meridane/core/session/chooseLogin';
import { isEmailValid, isPasswordValid } from '@meridane/core/session/credentials';
import { checkLogin, doLoginGoogle, doLoginVELK2, doLoginWithToken } from '@meridane/core/session/thunks';
import type { RequestError } from '@meridane/core/state/lifecycle';
import { getCurrentState } from '@meridane/core/state/store';
import { isLoggedIn } from '@meridane/core/users/selectors';
import { dismissKeyboard } from '@meridane/platform/keyboard';
import { useRef, useState } from 'react';
import { LayoutAnimation } from 'react-native';
import { useAppDispatch } from '../../components/state/hooks';
import { goToHome, goToLogin } from '../../navigation/actions';
import type { LoginRequest } from './enterWith';
import type { FullLoginConfig } from './loginConfig';
import { type LoginState, type Obstacle, START } from './loginState';
import type { Layer, LoginStep } from './loginSteps';
import { useLoginAttempt } from './useLoginAttempt';
import { type StepLayers, useStepLayers } from './useStepLayers';

/** Time for the button to show that it was pressed. */
const BEFORE_REQUEST = 500;

/** Such an answer says nothing about what was typed. */
function obstacleIn({ status = 0 }: RequestError): Obstacle | null {
  if (status === 429) return 'tooManyAttempts';
  return status >= 500 || status === 408 ? 'serverUnavailable' : null;
}

/** For a request that no answer of the server can blame on what was typed. */
const failureOf = (error: RequestError): Obstacle =>
  isUnanswered(error) ? 'networkUnavailable' : (obstacleIn(error) ?? 'serverUnavailable');

const moveLayout = () => LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);

export interface LoginFlow {
  readonly state: LoginState;
  readonly layers: StepLayers;
  readonly updateEmail: (email: string) => void;
  readonly updatePassword: (password: string) => void;
  readonly updateParentLogin: (parentLogin: string) => void;
  readonly updateParentPassword: (parentPassword: string) => void;
  /** The button under a step, or the keyboard's own. */
  readonly nextButtonClick: (step: LoginStep) => void;
  readonly logUser: (typed?: Partial<Credentials>) => void;
  readonly onSubmitSaml: (token: string) => void;
  readonly onSubmitGoogle: (userData: unknown) => void;
  readonly goToLogin: (type: LoginType) => void;
  readonly goToChangePassword: () => void;
  readonly goToNextPage: () => void;
  readonly goBack: () => void;
  readonly goBackDimsiss: () => void;
  readonly defaultBack: () => void;
  readonly showNetworkError: () => void;
  readonly endNetworkErrorAnimation: () => void;
}

/** The steps of the login screen: what moves from one to the next, and what the server is asked on the way. */
export function useLoginFlow(config: FullLoginConfig): LoginFlow {
  const dispatch = useAppDispatch();
  const attempt = useLoginAttempt();
  const layers = useStepLayers();
  const [state, setState] = useState(START);
  // What an answer or a timer does, long after the drawing that it comes from, starts from the state of then.
  const latest = useRef(state);
  const change = (changes: Partial<LoginState>) => {
    latest.current = { ...latest.current, ...changes };
    setState(latest.current);
  };

  const isFormOpen = () => latest.current.currentStep === 'external-login';
  const isVelk = () => config.type === 'velk' || latest.current.currentLoginType === 'velk';

  const failing = (onRefusal: (error: RequestError) => void) => (error: RequestError) => {
    change({ loading: false });
    // Without an answer nothing is known about what was typed.
    if (isUnanswered(error)) change({ networkError: 'networkUnavailable' });
    else onRefusal(error);
  };

  const abandon = () => {
    attempt.abandon();
    // The steps are drawn anew after the start-up page: a login of another kind must not begin again by itself.
    if (latest.current.mainDataLoading) change({ mainDataLoading: false, currentLoginType: null });
    change({ loading: false, isCreated: false });
  };

  const goBack = () => {
    abandon();
    dismissKeyboard();
    change({ currentStep: 'step1-create' });
    layers.closeAll(() => change({ emailSent: false, currentLoginType: null }));
  };

  const goToNextPage = () => {
    change({ mainDataLoading: true });
    attempt.ask(fetchConfig(), {
      error: (error) => {
        // A sign-on has used its token up: it can only begin again.
        if (latest.current.currentStep === 'external-login') goBack();
        change({ mainDataLoading: false, loading: false, error: true, networkError: failureOf(error) });
      },
      complete: () => dispatch(goToHome()),
    });
  };

  const enter = (request: () => LoginRequest, error: (error: RequestError) => void, delay?: number) =>
    attempt.enter(request, { error, complete: goToNextPage }, delay);

  const goTo = (layer: Layer, step: LoginStep) => {
    // What was wrong with a password in one step says nothing about the next one.
    change({ errorPassword: false });
    // The step counts while its layer still grows: whoever types on at once must reach its field.
    change({ currentStep: step });
    layers.open(layer);
  };

  const isStrong = (password: string) =>
    isPasswordValid(password, config.minPasswordLength, config.minVariationNumber);

  const checkAccount = () => {
    change({ loading: true });
    attempt.ask(checkLogin(latest.current.email.toLowerCase()), {
      error: failing((error) => {
        if (error.status === 404) goTo('create', 'step2-create');
        else if (error.status === 403) goTo('login', 'step2-login');
        else change({ networkError: failureOf(error) });
      }),
      complete: () => change({ loading: false }),
    });
  };

  const createAccount = () => {
    if (latest.current.isCreated && isLoggedIn(getCurrentState())) return goToNextPage();
    if (!isStrong(latest.current.password)) return change({ errorPassword: true });
    change({ loading: true, error: false });
    const request = (): LoginRequest => {
      const { email, password, parentLogin, parentPassword } = latest.current;
      if (!isVelk()) return createUser(email, password);
      const owner = getCurrentOwnerMemberId(getCurrentState());
      return doLoginVELK2(owner, email, password, parentLogin, parentPassword);
    };
    const error = failing((err) => {
      if (isVelk() && entryOf(err.body, 'code') === 'USER_PARENT_PASSWORD_INVALID')
        change({ errorParentPassword: true });
      else if (err.status === 409) change({ loginExist: true });
      else change({ error: true, networkError: failureOf(err) });
    });
    const complete = () => {
      change({ isCreated: true });
      goToNextPage();
    };
    attempt.enter(request, { error, complete }, BEFORE_REQUEST);
  };

  const logUser = (typed: Partial<Credentials> = {}) => {
    if (attempt.isRunning()) return;
    change({ loading: true, invalidLogin: false, errorPassword: false, networkError: null });
    const request = () => {
      const { email, password, currentLoginType, outsiderLoginSelected } = latest.current;
      return chooseLoginRequest({
        ownerMemberId: getCurrentOwnerMemberId(getCurrentState()),
        type: config.type,
        currentLoginType,
        outsiderLoginSelected,
        password,
        ...typed,
        email: email.toLowerCase(),
      });
    };
    const error = failing((err) => {
      const obstacle = obstacleIn(err);
      if (err.status === 401) change({ err, invalidLogin: true });
      else if (obstacle) change({ err, networkError: obstacle });
      // Only the forms of other logins have a line for this.
      else change({ err, errorPassword: true, networkError: isFormOpen() ? null : 'serverUnavailable' });
    });
    enter(request, error, BEFORE_REQUEST);
  };

  const changePassword = () => {
    const { email, password } = latest.current;
    if (!isStrong(password)) return change({ errorPassword: true });
    change({ loading: true, invalidLogin: false });
    attempt.ask(passRecoveryEmail(email.toLowerCase(), password), {
      error: failing((error) => {
        const networkError = obstacleIn(error);
        change(networkError ? { networkError } : { errorChangePassword: error });
      }),
      complete: () =>
        change({ loading: false, emailSent: true, currentStep: 'step2-login-password-changed' }),
    });
  };

  const onSubmitSaml = (token: string) => {
    change({ loading: true });
    const refused = failing((error) =>
      change(
        error.status === 401 ? { invalidLogin: true } : { error: true, networkError: obstacleIn(error) },
      ),
    );
    enter(
      () => doLoginWithToken({ token }),
      (error) => {
        goBack();
        refused(error);
      },
    );
  };

  const onSubmitGoogle = (userData: unknown) => {
    // The phone may answer while the step is closing.
    if (latest.current.currentStep !== 'external-login') return;
    enter(
      () => doLoginGoogle(userData, getCurrentOwnerMemberId(getCurrentState())),
      failing((error) => change({ error: true, networkError: obstacleIn(error) })),
    );
  };

  const ACTIONS: Readonly<Record<LoginStep, () => void>> = {
    'step1-create': checkAccount,
    'step2-create': createAccount,
    'step2-login': () => logUser(),
    'step2-login-change-password': changePassword,
    'step2-login-password-changed': () => logUser(),
    'external-login': () => {},
  };

  return {
    state,
    layers,
    updateEmail: (email) => change({ email, errorEmail: false, loginExist: false, invalidLogin: false }),
    updatePassword: (password) =>
      change({ password, errorPassword: false, errorChangePassword: null, invalidLogin: false }),
    updateParentLogin: (parentLogin) => change({ parentLogin, errorParentPassword: false }),
    updateParentPassword: (parentPassword) => change({ parentPassword, errorParentPassword: false }),
    nextButtonClick: (step) => {
      // A step that is being covered can still be pressed: its request would hold up that of the next one.
      if (attempt.isRunning() || step !== latest.current.currentStep) return;
      change({ networkError: null });
      if (isEmailValid(latest.current.email)) ACTIONS[step]();
      else change({ errorEmail: true });
    },
    logUser,
    onSubmitSaml,
    onSubmitGoogle,
    goToLogin: (type) => {
      if (type === 'email') {
        moveLayout();
        change({ outsiderLoginSelected: true, currentStep: 'step1-create' });
        return;
      }
      // What went wrong with another login says nothing about this one.
      change({ invalidLogin: false, errorPassword: false });
      layers.open('external', () => change({ currentStep: 'external-login', currentLoginType: type }));
    },
    goToChangePassword: () => {
      // The old one is wrong or forgotten.
      change({ password: '' });
      goTo('changePassword', 'step2-login-change-password');
    },
    goToNextPage,
    goBack,
    goBackDimsiss: () => {
      abandon();
      moveLayout();
      change({ outsiderLoginSelected: false });
    },
    defaultBack: () => dispatch(goToLogin()),
    showNetworkError: () => change({ networkError: 'networkUnavailable' }),
    endNetworkErrorAnimation: () => change({ networkError: null }),
  };
}
