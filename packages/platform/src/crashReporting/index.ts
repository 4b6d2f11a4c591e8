import * as Sentry from '@sentry/react-native';

/** Where reports go: a setting of the edition's build. Without one nothing is sent. */
const ENDPOINT = process.env.EXPO_PUBLIC_CRASH_REPORTS;

/** Addresses may carry tokens in their query. */
const withoutQuery = (url: unknown): unknown => (typeof url === 'string' ? url.split('?')[0] : url);

export function initialize(): void {
  if (!ENDPOINT) return;
  Sentry.init({
    dsn: ENDPOINT,
    sendDefaultPii: false,
    beforeBreadcrumb: (crumb) =>
      crumb.data ? { ...crumb, data: { ...crumb.data, url: withoutQuery(crumb.data.url) } } : crumb,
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
