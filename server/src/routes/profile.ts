/*
 * Reads and changes the profile of the account that asks, and registers its devices for push
 * messages. Handlers do not edit a profile in place: they build a new object from the old one and
 * assign it to the account, so fields they do not mention must be spread in or they are lost.
 * Picture uploads only get an address here, and push keys live in a map outside the profile.
 */
import { Type } from '@sinclair/typebox';
import type { Profile } from '../content/types';
import { Refusal, route } from '../route';
import { type Account, configurationsOf, kept, newId } from '../state';
import { withMemberProfile } from './console/member';

/**
 * Makes disabled optional, so a change may leave it out and keep the stored value.
 */
const notifications = Type.Partial(Type.Object({ disabled: Type.Boolean() }));

const profileChange = Type.Object({
  alias: Type.Optional(Type.String()),
  email: Type.Optional(Type.String()),
  fields: Type.Optional(Type.Record(Type.String(), Type.String())),
  notificationsSettings: Type.Optional(
    Type.Object({ emails: notifications, notifications }, { additionalProperties: true }),
  ),
});

/** Devices that take push messages: key to account id. */
export const pushKeysOf = kept(() => new Map<string, string>());

/**
 * Both ways of accepting the terms end here and set both fields, so the two versions cannot drift
 * apart.
 */
function acceptTerms(account: Account, version: number): Profile {
  account.profile = {
    ...account.profile,
    acceptedCguVersion: { version },
    acceptedTosVersion: version,
  };
  return account.profile;
}

export const profileRoutes = [
  route('GET', { path: '{member}/users/me' }, ({ state, account }) => withMemberProfile(state, account)),

  // The settings page sends the whole stored profile back: what a person may not change is left alone.
  route('PUT', { path: '/user/profile', body: profileChange }, ({ account, body }) => {
    const { profile } = account;
    const settings = body.notificationsSettings;
    // A missing alias or email keeps the stored one, while an empty string replaces it, since ??
    // reacts only to null and undefined. Fields are merged by key: { a: '1', b: '2' } changed by {
    // b: '3' } gives { a: '1', b: '3' }, so a key cannot be removed this way. Of the notification
    // settings just the two known groups are merged and kept; other keys pass the schema but are
    // not stored.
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
    // The query holds text, so '2.5' and 'abc', which becomes NaN, are both refused with 400.
    if (!Number.isInteger(version)) throw new Refusal(400);
    return acceptTerms(account, version);
  }),
  route(
    'PUT',
    { path: '/member/users/tos/accept', body: Type.Object({ tosVersion: Type.Integer() }) },
    ({ account, body }) => acceptTerms(account, body.tosVersion),
  ),

  route(
    'GET',
    { path: '/user/profile/picture/signed-upload-url', query: { mimeType: Type.Optional(Type.String()) } },
    ({ account, origin }) => {
      // Each request gets a new address, so an upload does not replace an earlier picture. The
      // profile is not changed here.
      const url = `${origin}/uploads/profile-${account._id}-${newId()}`;
      return { signedRequest: `${url}?signature=${newId()}`, url };
    },
  ),
  route('POST', { path: '/user/profile/secureAccountMail', body: Type.Object({}) }, ({ account }) => {
    // The real server waits until the link in its mail is opened.
    account.profile = { ...account.profile, isAccountSecured: true };
    return {};
  }),
  route(
    'POST',
    { path: '/users/last-avatar', body: Type.Object({ points: Type.Number() }) },
    ({ state, account, body }) => {
      const _ownerMemberId = configurationsOf(state, account)[0]?._memberId ?? '';
      // Keeps one avatar per _ownerMemberId: the old entry is dropped before the new one is
      // appended.
      const others = account.profile.avatars.filter((entry) => entry._ownerMemberId !== _ownerMemberId);
      account.profile = {
        ...account.profile,
        avatars: [...others, { _ownerMemberId, lastPoints: body.points }],
      };
      return {};
    },
  ),
  route(
    'POST',
    {
      path: '{users}/me/pnkeys',
      body: Type.Object({ key: Type.String(), type: Type.Literal('fcm'), userAgent: Type.Literal('todo') }),
    },
    ({ state, account, body }) => {
      // A key belongs to one account at a time, so registering it again from another account moves
      // it there.
      pushKeysOf(state).set(body.key, account._id);
      return {};
    },
  ),
];
