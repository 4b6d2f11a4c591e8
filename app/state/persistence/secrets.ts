import { memo } from '@meridane/core/common/memo';
import type { NotificationRecord } from '@meridane/core/notifications/records';
import type { StoredState } from '@meridane/core/state/restore';
import type { RootState } from '@meridane/core/state/rootState';
import type { ById } from '@meridane/core/state/status';
import { deleteSecret, getSecret, setSecret } from '@meridane/platform/secureStore';
import { readAgain, UNREAD } from './readAgain';

/** The session, as [id of its user, token]: a token that outlived its user must not open another's account. */
const SESSION = 'userProfile.token';
/** The tokens of sessions that the server has not closed yet. */
const LEFT_SESSIONS = 'appContextNatif.leftSessions';

// The server sends these notifications anew at each start; their tokens are not kept at all.
const withoutToken = memo((notification: NotificationRecord): NotificationRecord => {
  if (notification.data?.mergeToken === undefined) return notification;
  const { mergeToken, ...data } = notification.data;
  return { ...notification, data };
});

const withoutTokens = memo((notifications: ById<NotificationRecord>): ById<NotificationRecord> => {
  const entries = Object.entries(notifications);
  return entries.some(([, notification]) => withoutToken(notification) !== notification)
    ? Object.fromEntries(entries.map(([id, notification]) => [id, withoutToken(notification)]))
    : notifications;
});

/** The state as it may be written in the clear. */
export function withoutSecrets(state: RootState): StoredState {
  const { token, ...userProfile } = state.userProfile;
  const { mergeToken, leftSessions, ...appContextNatif } = state.appContextNatif;
  const { userNotifications } = state;
  return {
    ...state,
    userProfile,
    appContextNatif,
    userNotifications: {
      ...userNotifications,
      userNotifications: withoutTokens(userNotifications.userNotifications),
    },
  };
}

export interface Secrets {
  readonly [SESSION]: string | null;
  readonly [LEFT_SESSIONS]: string | null;
}

export const secretsOf = ({ userProfile, appContextNatif }: RootState): Secrets => ({
  [SESSION]: userProfile.token ? JSON.stringify([userProfile._id ?? null, userProfile.token]) : null,
  [LEFT_SESSIONS]: appContextNatif.leftSessions?.length ? JSON.stringify(appContextNatif.leftSessions) : null,
});

/** Stores what differs from the secrets stored before. */
export async function saveSecrets(secrets: Secrets, before: Secrets | undefined): Promise<void> {
  for (const name of [SESSION, LEFT_SESSIONS] as const) {
    const value = secrets[name];
    if (value === before?.[name]) continue;
    await (value === null ? deleteSecret(name) : setSecret(name, value));
  }
}

const listIn = (secret: string | null): readonly unknown[] => {
  try {
    const list: unknown = JSON.parse(secret ?? '[]');
    return Array.isArray(list) ? list : [];
  } catch {
    return [];
  }
};

const isText = (value: unknown): value is string => typeof value === 'string';

function tokenFor(userId: string | undefined, session: string | null): string | null {
  const [id, token] = listIn(session);
  return isText(token) && id === (userId ?? null) ? token : null;
}

export interface WithSecrets {
  readonly state: StoredState;
  /** One of them could not be read. */
  readonly isIncomplete: boolean;
}

/** Puts the secrets back into a stored state. Without one they don't count: they can outlive the app's removal. */
export async function withSecrets(stored: StoredState): Promise<WithSecrets> {
  const { userProfile, appContextNatif } = stored;
  const read = await Promise.all([SESSION, LEFT_SESSIONS].map((name) => readAgain(() => getSecret(name))));
  const [session, left] = read.map((secret) => (secret === UNREAD ? null : secret));
  const token = tokenFor(userProfile?._id, session);
  const state = {
    ...stored,
    ...(userProfile && { userProfile: { ...userProfile, token } }),
    ...(appContextNatif && {
      appContextNatif: { ...appContextNatif, leftSessions: listIn(left).filter(isText) },
    }),
  };
  return { state, isIncomplete: read.includes(UNREAD) };
}
