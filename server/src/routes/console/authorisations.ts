/*
 * Lists, creates, changes and removes the authorisations in the member's table, and lists those
 * under which the member may enter other accounts. Stored records are flat, so answers pass
 * through withHolder, which moves the email under user and leaves the rest under auth. One POST
 * route serves both creation and change, told apart by authId.
 */
import { Type } from '@sinclair/typebox';
import type { Stored } from '../../content/member';
import { findCreatorGroup } from './creatorGroups';
import { type Member, memberRoute } from './member';

const family = Type.Object({ enabled: Type.Optional(Type.Boolean()) });

const grant = {
  email: Type.String({ pattern: '@' }),
  type: Type.String(),
  parentGroup: Type.Optional(Type.Union([Type.String(), Type.Null()])),
  diffusionRights: family,
  editionRights: family,
  animationRights: family,
  statisticsRights: family,
};

/**
 * A null authId creates and needs a connectionMode; a text authId changes and may not carry one.
 * Neither form allows extra fields, so a mixture of the two matches neither.
 */
const creationOrChange = Type.Union([
  Type.Object(
    { ...grant, connectionMode: Type.String(), authId: Type.Null() },
    { additionalProperties: false },
  ),
  Type.Object({ ...grant, authId: Type.String() }, { additionalProperties: false }),
]);

const withHolder = ({ email, ...auth }: Stored) => ({ user: { email }, auth });

/**
 * The filter goes by truthiness, so a test may return the field itself: a null or missing
 * parentGroup drops the record.
 */
const granted = (member: Member, isKept: (authorisation: Stored) => unknown = () => true) =>
  member.authorisations.all().filter(isKept).map(withHolder);

export const authorisationRoutes = [
  memberRoute('GET', { path: '/member/authorisations' }, ({ member }) => granted(member)),
  memberRoute('GET', { path: '/member/creator-groups/authorisations' }, ({ member }) =>
    granted(member, ({ parentGroup }) => parentGroup),
  ),
  memberRoute('GET', { path: '/member/creator-groups/:id/authorisations' }, ({ member, params }) => {
    // The lookup makes an unknown group a 404 instead of an empty list.
    const { _id } = findCreatorGroup(member, params.id);
    return granted(member, ({ parentGroup }) => parentGroup === _id);
  }),
  memberRoute('GET', { path: '/member/me/authorisations' }, ({ member }) =>
    member.accessingAccounts.map(({ email, authorisation }) => withHolder({ email, ...authorisation })),
  ),
  memberRoute(
    'POST',
    {
      path: '/member/authorisations',
      query: { sendEmail: Type.Optional(Type.Literal('true')) },
      body: creationOrChange,
    },
    ({ state, member, body: { authId, ...fields } }) => {
      // The email has to equal a login exactly. Without such an account userId is undefined, and
      // the authorisation is stored all the same.
      const userId = [...state.accounts.values()].find(({ login }) => login === fields.email)?._id;
      const { authorisations } = member;
      // A change merges into the stored record, so the connectionMode given at creation stays. An
      // unknown authId ends in a 404.
      return withHolder(
        authId === null
          ? authorisations.add({ ...fields, userId })
          : authorisations.change(authId, { ...fields, userId }),
      );
    },
  ),
  memberRoute(
    'DELETE',
    {
      path: '/member/authorisations/:id',
      query: { parentGroupId: Type.Optional(Type.String({ minLength: 1 })) },
    },
    ({ member, params }) => withHolder(member.authorisations.remove(params.id)),
  ),
];
