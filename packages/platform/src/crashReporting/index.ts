import * as Sentry from '@sentry/react-native';
import { withoutQuery } from './withoutQuery';

/** Where reports go: a setting of the edition's build. Without one nothing is sent. */
const ENDPOINT = process.env.EXPO_PUBLIC_CRASH_REPORTS;

/** For the iPhone's part of the library, which reports by itself when the app ends. */
const NATIVE_OPTIONS = { enableNetworkBreadcrumbs: false };

export function initialize(): void {
  if (!ENDPOINT) return;
  Sentry.init({
    ...NATIVE_OPTIONS,
    dsn: ENDPOINT,
    sendDefaultPii: false,
    beforeBreadcrumb: withoutQuery,
    // What the phone's part of the library has noted comes in only now.
    beforeSend: (event) => ({ ...event, breadcrumbs: event.breadcrumbs?.map(withoutQuery) }),
  });
}

/** Says under whose account and organisation later reports arise. */
export function setLoggedScope(userId: string | undefined, ownerMemberId: string | null | undefined): void {
  Sentry.setUser({ id: userId });
  Sentry.setExtra('ownerMemberId', ownerMemberId);
}

/** Told of each change of route; reports do without it. */
export function setPageScope(_route: string): void {}

export function reportMessage(message: string): void {
  Sentry.captureMessage(message);
}

export function reportException(error: unknown): void {
  Sentry.captureException(error);
}
