/*
 * Draws the whole login as a stack: a first layer with the login buttons or the email form, and
 * over it the layers that the flow has opened for a new account, a password, an external login or
 * a password change. `useLoginFlow` owns the state and the moves; this component turns them into
 * colours, heights and contents. Presses and typed text go back to the flow's callbacks, and the
 * next render shows the result. Keyboard, low screens and the shop's longer form shift the
 * measures.
 */
import type { ComponentType, ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { TEXT_COLOR } from '../../components/design/colors';
import { LAYERS } from '../../components/design/layers';
import { useGround } from '../../components/device/ground';
import { useBackButton } from '../../components/device/useBackButton';
import { useKeyboardHeight } from '../../components/device/useKeyboardHeight';
import { createElevationStyle } from '../../components/elevation/elevation';
import { useTranslation } from '../../components/i18n/useTranslation';
import { useLowScreen } from '../../components/layout/useLowScreen';
import { useAppSelector } from '../../components/state/hooks';
import { AppVersionLabel } from './chrome/AppVersionLabel';
import { COLUMN } from './chrome/column';
import { ErrorStrip } from './chrome/ErrorStrip';
import { LoginBackArrow } from './chrome/LoginBackArrow';
import { LoginLogo } from './chrome/LoginLogo';
import { NetworkErrorBanner } from './chrome/NetworkErrorBanner';
import { StepNextButton } from './chrome/StepNextButton';
import { TermsOfUseLink } from './chrome/TermsOfUseLink';
import { ExternalLoginStep } from './ExternalLoginStep';
import { LoginButtons } from './LoginButtons';
import { type FullLoginConfig, hasLoginButtons } from './loginConfig';
import type { Layer, LoginStep } from './loginSteps';
import { SidePicture } from './SidePicture';
import { StartingUp } from './StartingUp';
import { StepLayer } from './StepLayer';
import { ChangePasswordBloc } from './steps/ChangePasswordBloc';
import { EmailStepPictures, LoginEmailStep } from './steps/LoginEmailStep';
import { Step2Create } from './steps/Step2Create';
import { Step2CreateVELK } from './steps/Step2CreateVELK';
import { Step2Login } from './steps/Step2Login';
import { type LoginFlow, useLoginFlow } from './useLoginFlow';

/** What an edition's own login component gets; it draws over the screen whatever it wants. */
export interface CustomLoginProps extends Pick<LoginFlow, 'goToNextPage'> {
  readonly err: LoginFlow['state']['err'];
  readonly error: boolean;
  readonly sendLogin: LoginFlow['logUser'];
}

interface LoginScreenProps {
  readonly appVersion: string;
  readonly config: FullLoginConfig;
  readonly CustomLogin?: ComponentType<CustomLoginProps>;
}

/** How far below the upper edge things stand; a shop's new account has more fields. */
function placesOf(isTight: boolean, isVelk: boolean) {
  // `buttonTop` is measured from the same edge as the other two, so the difference is the room for
  // the fields. An ordinary new account gets 230 - 90 = 140 here and 310 - 170 = 140 on a roomy
  // screen; a shop's gets 240 and 260.
  if (isTight) {
    return { top: 100, creationTop: isVelk ? 10 : 90, buttonTop: isVelk ? 250 : 230 };
  }
  return { top: 190, creationTop: isVelk ? 50 : 170, buttonTop: 310 };
}

/** Of the steps that lie over the first one. */
const colorsOf = ({
  createColor,
  loginColor,
  passwordColor,
}: FullLoginConfig): Readonly<Record<Layer, string>> => ({
  create: createColor,
  login: loginColor,
  external: passwordColor,
  changePassword: passwordColor,
});

/** The first screen of whoever is not logged in. */
export function LoginScreen({ appVersion, config, CustomLogin }: LoginScreenProps) {
  const t = useTranslation();
  const flow = useLoginFlow(config);
  const keyboardHeight = useKeyboardHeight();
  const isKeyboardShown = keyboardHeight > 0;
  const isLow = useLowScreen();
  /** The keyboard or a phone on its side leaves little height. */
  const isTight = isKeyboardShown || isLow;
  const isWide = useAppSelector(({ appContextNatif }) => appContextNatif.screenSizeKeyWord === 'wideScreen');
  const hasExpired = useAppSelector(({ appContextNatif }) => !!appContextNatif.hasExpired);
  const { state, layers } = flow;
  const { currentStep } = state;

  const hasButtons = hasLoginButtons(config);
  const isFirst = currentStep === 'step1-create';
  // Leads from the email form back to the buttons. An edition without buttons starts with that
  // form, so there is nothing to return to.
  const leaveOutsider = hasButtons && state.outsiderLoginSelected ? flow.goBackDimsiss : undefined;
  // Used for the arrow on the first layer. The edition's custom way back counts only if there is
  // no return to the buttons, and the device's back button below doesn't get it.
  const leaveFirst = leaveOutsider ?? (config.addCustomBack ? flow.defaultBack : undefined);
  // On the first step at rest the handler may be undefined. While a layer is still opening over
  // that step, `goBack` is already handed over, as on the later steps.
  useBackButton(isFirst && !layers.isOpening ? leaveOutsider : flow.goBack);

  const colors = colorsOf(config);
  // The layers are kept in the order they were opened, so the last one is on top. With none open,
  // the first layer's colour applies.
  const topmost = layers.opened.at(-1);
  const color = topmost ? colors[topmost] : config.loginColor;
  useGround(state.mainDataLoading ? {} : { top: color, bottom: color });

  // The hooks stand above this return, as React needs them to run in the same order at each
  // render. One added further down would be skipped while the data loads.
  if (state.mainDataLoading) return <StartingUp />;

  // True for a shop edition, and also when a shop login was picked among the alternates of another
  // edition.
  const isVelk = config.type === 'velk' || state.currentLoginType === 'velk';
  const asksAddress = !hasButtons || state.outsiderLoginSelected;
  // Where the form is one choice among several, it goes without the background picture; the
  // footer's picture is still passed on.
  const hasPlainGround = (hasButtons && config.allowOutsiderLogin) || !!config.alternateLogins?.length;
  const { top, creationTop, buttonTop } = placesOf(isTight, isVelk);
  // Calling it without a layer means the first one, which matches `topmost` when nothing is open.
  // With `login` and then `changePassword` open and at rest, the first layer and `login` are
  // covered and `changePassword` is not. During a move nothing is, since the layers beneath can be
  // seen.
  const isCovered = (layer?: Layer) => !layers.isMoving && layer !== topmost;
  // While a layer opens, the others are leaving. On the way back the comparison is with undefined,
  // so the opened layers are leaving and the first one is not.
  const isLeaving = (layer?: Layer) => layers.isMoving && layer !== (layers.isOpening ? topmost : undefined);

  // `from` has to be the `top` of the layer that the content is drawn in: the minimum height then
  // places the next button at `buttonTop` or lower, so it stays put between steps with few fields.
  // The padding by the keyboard's height lets the end of the step scroll clear of it. `name` tells
  // the flow which step the button completes.
  const step = (from: number, name: LoginStep, content: ReactNode) => (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={[styles.step, { paddingBottom: keyboardHeight }]}
    >
      <View style={{ minHeight: buttonTop - from }}>{content}</View>
      <StepNextButton
        currentStep={name}
        loading={state.loading}
        validate={() => flow.nextButtonClick(name)}
      />
    </ScrollView>
  );

  // Functions, so that contents are built for open layers alone. They are called and not rendered
  // as components: being new at each render, they would count as new types, and React would reset
  // the fields while someone types.
  const drawLayer: Readonly<Record<Layer, () => ReactNode>> = {
    create: () =>
      step(
        creationTop,
        'step2-create',
        isVelk ? (
          <Step2CreateVELK {...config} {...state} {...flow} keyboardDisplayed={isKeyboardShown} />
        ) : (
          <Step2Create
            {...config}
            {...state}
            accountCreationColor={config.createColor}
            updatePassword={flow.updatePassword}
            validate={() => flow.nextButtonClick('step2-create')}
          />
        ),
      ),
    login: () =>
      step(
        top,
        'step2-login',
        <Step2Login
          {...state}
          updatePassword={flow.updatePassword}
          changePassword={flow.goToChangePassword}
          validate={() => flow.nextButtonClick('step2-login')}
        />,
      ),
    // Goes without `step`, as these logins bring their own scrolling and their own way to submit.
    external: () => (
      <ExternalLoginStep externalLoginType={state.currentLoginType} loginConfig={config} flow={flow} />
    ),
    // Once the mail has been sent the layer stays and its step gets another name, so the next
    // button then completes that one.
    changePassword: () =>
      step(
        top,
        state.emailSent ? 'step2-login-password-changed' : 'step2-login-change-password',
        <ChangePasswordBloc
          {...config}
          {...state}
          updatePassword={flow.updatePassword}
          validate={() => flow.nextButtonClick('step2-login-change-password')}
        />,
      ),
  };
  // The same values as the `from` of each `step` above; changing one side alone would shift the
  // next button.
  const tops: Readonly<Record<Layer, number>> = {
    create: creationTop,
    login: top,
    external: 60,
    changePassword: top,
  };

  // Siblings further down are painted over earlier ones, so the arrow, the logo and an edition's
  // own login come after the layers, and the network banner after those. The banner's key is the
  // obstacle: a different one mounts a new banner, whose animation starts afresh.
  return (
    <View style={styles.screen}>
      <View style={[styles.column, createElevationStyle(3)]}>
        <StepLayer color={config.loginColor} top={top} isCovered={isCovered()} isLeaving={isLeaving()}>
          {hasExpired && <ErrorStrip text={t('global-user:login.sessionExpired')} style={styles.expired} />}
          {asksAddress ? (
            <>
              <EmailStepPictures
                bgImage={hasPlainGround ? undefined : config.bgImage}
                footerImage={config.footerImage}
              />
              {step(
                top,
                'step1-create',
                <LoginEmailStep
                  {...state}
                  updateEmail={flow.updateEmail}
                  validate={() => flow.nextButtonClick('step1-create')}
                />,
              )}
            </>
          ) : (
            <LoginButtons config={config} flow={flow} />
          )}
          {isFirst && leaveFirst && <LoginBackArrow onPress={leaveFirst} />}
        </StepLayer>
        {layers.opened.map((layer) => (
          <StepLayer
            key={layer}
            color={colors[layer]}
            top={tops[layer]}
            progress={layers.progress[layer]}
            isCovered={isCovered(layer)}
            isLeaving={isLeaving(layer)}
          >
            {drawLayer[layer]()}
          </StepLayer>
        ))}
        {!isFirst && <LoginBackArrow onPress={flow.goBack} />}
        {!(isVelk && currentStep === 'step2-create') && (
          <LoginLogo logo={config.logo} smallSize={isTight || currentStep === 'external-login'} />
        )}
        {!isKeyboardShown && <AppVersionLabel appVersion={appVersion} />}
        {CustomLogin && (
          <CustomLogin
            err={state.err}
            error={state.error}
            sendLogin={flow.logUser}
            goToNextPage={flow.goToNextPage}
          />
        )}
        {state.networkError && (
          <NetworkErrorBanner
            key={state.networkError}
            obstacle={state.networkError}
            onAnimationEnd={flow.endNetworkErrorAnimation}
          />
        )}
        {config.cguOnLoginPage && <TermsOfUseLink />}
      </View>
      {isWide && <SidePicture />}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, flexDirection: 'row', backgroundColor: 'white' },
  column: { flex: 1, zIndex: LAYERS.raised, overflow: 'hidden' },
  step: COLUMN,
  expired: { flexShrink: 0, alignSelf: 'center', maxWidth: 280, marginBottom: 16, color: TEXT_COLOR },
});
