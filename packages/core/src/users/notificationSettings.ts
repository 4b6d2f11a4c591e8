import type { NotificationsSettings, UserProfileRecord } from './profile';

type WithSettings<P> = P & { readonly notificationsSettings: Required<NotificationsSettings> };

/** A profile that was never switched has no settings: notifications are on. */
export const ensureProfileNotificationSettingsExist = <P extends UserProfileRecord | null | undefined>(
  profile: P,
): WithSettings<P & {}> => {
  const { emails, notifications, ...others } = profile?.notificationsSettings ?? {};
  return Object.assign({}, profile, {
    notificationsSettings: { ...others, emails: emails ?? {}, notifications: notifications ?? {} },
  });
};

export function switchNotifications<P extends UserProfileRecord>(
  profile: P,
  kind: keyof NotificationsSettings,
): WithSettings<P> {
  const complete = ensureProfileNotificationSettingsExist(profile);
  const settings = complete.notificationsSettings;
  const switched = { ...settings[kind], disabled: !settings[kind].disabled };
  return { ...complete, notificationsSettings: { ...settings, [kind]: switched } };
}
