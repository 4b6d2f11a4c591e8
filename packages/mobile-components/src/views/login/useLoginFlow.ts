import { entryOf } from '@meridane/core/common/unknown';
import type { LoginType } from '@meridane/core/config/records';
import { getCurrentOwnerMemberId } from '@meridane/core/context/organisation';
import { fetchConfig } from '@meridane/core/design/thunks';
import { createUser, passRecoveryEmail } from '@meridane/core/session/account';
import { type Credentials, chooseLoginRequest } from '@meridane/core/session/chooseLogin';
import { isEmailValid, isPasswordValid } from '@meridane/core/session/credentials';
import { checkLogin, doLoginVELK2, doLoginWithToken } from '@meridane/core/session/thunks';
import type { RequestError } from '@meridane/core/state/lifecycle';
import { getCurrentState } from '@meridane/core/state/store';
import { dismissKeyboard } from '@meridane/platform/keyboard';
import { useRef, useState } from 'react';
import { LayoutAnimation } from 'react-native';
import { type Observable, tap } from 'rxjs';
import { useAppDispatch } from '../../components/state/hooks';
import { useRequest } from '../../components/state/useRequest';
import { goToHome, goToLogin } from '../../navigation/actions';
import { enterWith, type LoginRequest } from './enterWith';
import type { FullLoginConfig } from './loginConfig';
import { type LoginState, START } from './loginState';
import type { Layer, LoginStep } from './loginSteps';
import { useLater } from './useLater';
import { type StepLayers, useStepLayers } from './useStepLayers';

/** Time for the button to show that it was pressed. */
const BEFORE_REQUEST = 500;
const BEFORE_NEXT_PAGE = 50;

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
  const { send } = useRequest();
  const later = useLater();
  const layers = useStepLayers();
  const [state, setState] = useState(START);
  // What an answer or a timer does, long after the drawing that it comes from, starts from the state of then.
  const latest = useRef(state);
  const change = (changes: Partial<LoginState>) => {
    latest.current = { ...latest.current, ...changes };
    setState(latest.current);
  };
  const isAsking = useRef(false);
  const leaveCheck = useRef<() => void>(undefined);

  const isVelk = () => config.type === 'velk' || latest.current.currentLoginType === 'velk';

  /**
   * One request at a time: a second session would make the answers to the first one late. Gives a function that stops
   * waiting for the answer, which then changes nothing here.
   */
  const ask = <T>(
    request: () => Observable<T>,
    onError: (error: RequestError) => void,
    onComplete?: () => void,
  ): (() => void) => {
    let isOver = false;
    const settle = (react: () => void) => {
      if (isOver) return;
      isOver = true;
      isAsking.current = false;
      react();
    };
    isAsking.current = true;
    send(request, {
      error: (error) =>
        settle(() => {
          change({ loading: false });
          // Without an answer nothing is known about what was typed.
          if (error.status === undefined) change({ networkError: true });
          else onError(error);
        }),
      complete: () => settle(() => onComplete?.()),
    });
    return () => settle(() => change({ loading: false }));
  };

  const goToNextPage = () => {
    change({ mainDataLoading: true });
    dispatch(fetchConfig()).subscribe({
      error: () => change({ mainDataLoading: false, error: true }),
      complete: () => dispatch(goToHome()),
    });
  };

  const enter = (request: LoginRequest, onError: (error: RequestError) => void) =>
    ask(
      () => dispatch(enterWith(request)),
      onError,
      () => later(goToNextPage, BEFORE_NEXT_PAGE),
    );

  const enterLater = (request: () => LoginRequest, onError: (error: RequestError) => void) => {
    isAsking.current = true;
    later(() => enter(request(), onError), BEFORE_REQUEST);
  };

  const goTo = (layer: Layer, step: LoginStep) => {
    // What was wrong with a password in one step says nothing about the next one.
    change({ errorPassword: false });
    layers.open(layer, () => change({ currentStep: step }));
  };

  const goBack = () => {
    dismissKeyboard();
    change({ currentStep: 'step1-create' });
    layers.closeAll(() => change({ emailSent: false, currentLoginType: null }));
  };

  const isStrong = (password: string) =>
    isPasswordValid(password, config.minPasswordLength, config.minVariationNumber);

  const checkAccount = () => {
    change({ loading: true });
    leaveCheck.current = ask(
      () => dispatch(checkLogin(latest.current.email.toLowerCase())),
      ({ status }) => {
        if (status === 404) goTo('create', 'step2-create');
        else if (status === 403) goTo('login', 'step2-login');
        else change({ networkError: true });
      },
      () => change({ loading: false }),
    );
  };

  const createAccount = () => {
    if (!isStrong(latest.current.password)) return change({ errorPassword: true });
    change({ loading: true, error: false });
    const request = (): LoginRequest => {
      const { email, password, parentLogin, parentPassword } = latest.current;
      if (!isVelk()) return createUser(email, password);
      const owner = getCurrentOwnerMemberId(getCurrentState());
      return doLoginVELK2(owner, email, password, parentLogin, parentPassword);
    };
    enterLater(request, (error) => {
      if (isVelk() && entryOf(error.body, 'code') === 'USER_PARENT_PASSWORD_INVALID')
        change({ errorParentPassword: true });
      else if (error.status === 409) change({ loginExist: true });
      else change({ error: true, networkError: true });
    });
  };

  const logUser = (typed: Partial<Credentials> = {}) => {
    if (isAsking.current) return;
    change({ loading: true, invalidLogin: false, errorPassword: false, networkError: false });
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
    enterLater(request, (err) =>
      change(err.status === 401 ? { err, invalidLogin: true } : { err, errorPassword: true }),
    );
  };

  const changePassword = () => {
    const { email, password } = latest.current;
    if (!isStrong(password)) return change({ errorPassword: true });
    change({ loading: true, invalidLogin: false });
    ask(
      () => dispatch(passRecoveryEmail(email.toLowerCase(), password)),
      (errorChangePassword) => change({ errorChangePassword }),
      () => {
        change({ loading: false });
        // The user may have gone back meanwhile.
        if (latest.current.currentStep === 'step2-login-change-password')
          change({ emailSent: true, currentStep: 'step2-login-password-changed' });
      },
    );
  };

  const onSubmitSaml = (token: string) => {
    change({ loading: true });
    const request: LoginRequest = () => dispatch(doLoginWithToken({ token })).pipe(tap({ error: goBack }));
    enter(request, ({ status }) => change(status === 401 ? { invalidLogin: true } : { error: true }));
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
      if (isAsking.current) return;
      change({ networkError: false });
      if (isEmailValid(latest.current.email)) ACTIONS[step]();
      else change({ errorEmail: true });
    },
    logUser,
    onSubmitSaml,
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
    goToChangePassword: () => goTo('changePassword', 'step2-login-change-password'),
    goToNextPage,
    goBack,
    goBackDimsiss: () => {
      leaveCheck.current?.();
      moveLayout();
      change({ outsiderLoginSelected: false });
    },
    defaultBack: () => dispatch(goToLogin()),
    showNetworkError: () => change({ networkError: true }),
    endNetworkErrorAnimation: () => change({ networkError: false }),
  };
}
