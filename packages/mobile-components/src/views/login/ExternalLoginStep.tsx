/*
 * Draws the login step for the login types that bring their own page or form. A table maps a login
 * type to a component, and the step renders the one it finds with the login configuration and the
 * flow. Two small factories build the entries that differ in one thing: the address of a sign-on
 * page, or the fields of a credentials form. What people enter goes back through the callbacks of
 * the flow, which also supplies the loading and refusal flags.
 */
import type { LoginConfig, LoginType } from '@meridane/core/config/records';
import type { ComponentType, ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { COLUMN } from './chrome/column';
import { WbtLoginForm, WebServiceLoginForm } from './forms/CredentialsForm';
import { ExtDataLoginForm } from './forms/ExtDataLoginForm';
import { GoogleLogin } from './signOn/GoogleLogin';
import { SSOLoginWebView } from './signOn/SSOLoginWebView';
import type { LoginFlow } from './useLoginFlow';

interface ExternalLoginStepProps {
  readonly externalLoginType: LoginType | null;
  readonly loginConfig: LoginConfig;
  readonly flow: LoginFlow;
}

type LoginView = ComponentType<Omit<ExternalLoginStepProps, 'externalLoginType'>>;

/**
 * With "handled", a tap on a button in the form counts at once while the keyboard is open, instead
 * of merely closing it.
 */
const Form = ({ children }: { readonly children: ReactNode }) => (
  <ScrollView keyboardShouldPersistTaps="handled">
    <View style={styles.form}>{children}</View>
  </ScrollView>
);

/**
 * Called while the table is built, not during a render. A component created in a render would be a
 * new type to React, which would unmount the web view and lose its page.
 */
const signOn =
  (address: 'samlLoginUrl' | 'oauthLoginUrl'): LoginView =>
  ({ loginConfig, flow: { state, layers, onSubmitSaml } }) => (
    <SSOLoginWebView
      // A step that is being left must not open its page again.
      loading={state.loading || layers.isMoving}
      onSubmit={onSubmitSaml}
      oauthLoginUrl={loginConfig[address]}
      webAppUrl={loginConfig.webAppUrl}
    />
  );

/**
 * State is spread after the flow and wins where names coincide; `isRefused` comes last and joins
 * the two flags for a failed login.
 */
const credentials =
  (Fields: typeof WbtLoginForm): LoginView =>
  ({ flow }) => (
    <Form>
      <Fields {...flow} {...flow.state} isRefused={flow.state.errorPassword || flow.state.invalidLogin} />
    </Form>
  );

/** What logs people in, by the type of their login. */
const VIEWS: { readonly [T in LoginType]?: LoginView } = {
  saml: signOn('samlLoginUrl'),
  oauth: signOn('oauthLoginUrl'),
  'wbt-ldap': credentials(WbtLoginForm),
  'wbt-soap': credentials(WbtLoginForm),
  'cross-kn': credentials(WbtLoginForm),
  velk: credentials(WebServiceLoginForm),
  'ext-data': ({ loginConfig, flow }) => (
    <Form>
      <ExtDataLoginForm
        validateFields={loginConfig.validateFields}
        isRefused={flow.state.errorPassword || flow.state.invalidLogin}
        loading={flow.state.loading}
        extDataLogin={flow.logUser}
      />
    </Form>
  ),
  google: ({ loginConfig, flow }) => <GoogleLogin loginConfig={loginConfig} onSubmit={flow.onSubmitGoogle} />,
};

/** The step of every login that needs a page or a form of its own. */
export function ExternalLoginStep({ externalLoginType, ...props }: ExternalLoginStepProps) {
  // A null type, or one without an entry in the table, draws nothing. Inside this function the
  // name hides React Native's `View`.
  const View = externalLoginType && VIEWS[externalLoginType];
  return View ? <View {...props} /> : null;
}

const styles = StyleSheet.create({
  form: { ...COLUMN, paddingTop: 20 },
});
