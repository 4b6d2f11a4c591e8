/*
 * Serves the member's own profile, author page and options, and two requests about single users.
 * The profile and author routes use ownRoute, which does not add the acting ids to the query; the
 * options route names them itself because its answer depends on them.
 */
import { Type } from '@sinclair/typebox';
import { acting } from '../../route';
import { memberRoute, ownRoute, userOf, withMemberProfile } from './member';

const text = Type.Optional(Type.String());
const pictures = Type.Optional(Type.Array(Type.Object({})));

const profile = Type.Object({ firstname: text, lastname: text, locale: text, img: pictures });
const author = Type.Object({
  alias: text,
  bio: text,
  icons: pictures,
  links: Type.Optional(Type.Array(Type.Object({ type: Type.String(), url: text }))),
});

/** It only begins and ends like a document, whose second line is not text. */
const documentOf = (data: object): Uint8Array =>
  Buffer.concat([
    Buffer.from('%PDF-1.4\n%'),
    Buffer.from([0xe2, 0xe3, 0xcf, 0xd3]),
    Buffer.from(`\n${JSON.stringify(data)}\n%%EOF`),
  ]);

export const profileRoutes = [
  // The whole profile comes back: options and accounts are not the member's to change.
  ownRoute('PUT', { path: '/member/users/me', body: profile }, ({ state, account, member, body }) => {
    const { firstname, lastname, locale, img } = body;
    // Other sent fields are not stored. The img is set only when sent, since an undefined one
    // would hide the account's own picture when the profiles are merged.
    member.profile = { firstname, lastname, locale, ...(img && { img }) };
    return withMemberProfile(state, account);
  }),
  ownRoute('GET', { path: '/member/authors/byuser/me' }, ({ member }) => member.author),
  ownRoute('PUT', { path: '/member/authors/byuser/me', body: author }, ({ member, body }) => {
    member.author = body;
    return body;
  }),
  ownRoute('GET', { path: '/member/me/options', query: acting }, ({ member, query }) => {
    const granted = member.accessingAccounts.find(
      ({ authorisation }) => authorisation._id === query.actingAuthorisationId,
    );
    // Without a matching acting authorisation, or when it has no inherited options, the member's
    // own options are the answer.
    return granted?.authorisation.inheritedOptions ?? member.options;
  }),

  memberRoute('GET', { path: '/member/users/:id/rgpd.pdf' }, ({ state, params }) =>
    documentOf(userOf(state, params.id)),
  ),
  memberRoute('PUT', { path: '/member/users/:id/need-merge' }, ({ state, member, params }) => {
    // Going through userOf turns an unknown id into a 404 before anything is noted. Repeating the
    // request adds nothing to the set.
    member.usersToMerge.add(userOf(state, params.id)._id);
    return {};
  }),
];
