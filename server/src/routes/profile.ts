import { Type } from '@sinclair/typebox';
import { Refusal, route } from '../route';

const notifications = Type.Partial(Type.Object({ disabled: Type.Boolean() }));

const profileChange = Type.Object({
  alias: Type.Optional(Type.String()),
  email: Type.Optional(Type.String()),
  fields: Type.Optional(Type.Record(Type.String(), Type.String())),
  notificationsSettings: Type.Optional(
    Type.Object({ emails: notifications, notifications }, { additionalProperties: true }),
  ),
});

export const profileRoutes = [
  route('GET', { path: '{member}/users/me' }, ({ account }) => account.profile),

  // The settings page sends the whole stored profile back: what a person may not change is left alone.
  route('PUT', { path: '/user/profile', body: profileChange }, ({ account, body }) => {
    const { profile } = account;
    const settings = body.notificationsSettings;
    account.profile = {
      ...profile,
      alias: body.alias ?? profile.alias,
      email: body.email ?? profile.email,
      fields: { ...profile.fields, ...body.fields },
      notificationsSettings: {
        emails: { ...profile.notificationsSettings.emails, ...settings?.emails },
        notifications: { ...profile.notificationsSettings.notifications, ...settings?.notifications },
      },
    };
    return account.profile;
  }),

  route('POST', { path: '/cgus/accept', query: { cguVersion: Type.String() } }, ({ account, query }) => {
    const version = Number(query.cguVersion);
    if (!Number.isInteger(version)) throw new Refusal(400);
    account.profile = { ...account.profile, acceptedCguVersion: version, acceptedTosVersion: version };
    return account.profile;
  }),
];
