/*
 * Serves the member's single configuration document, and answers two smaller requests beside it: a
 * token made on the spot and a check whether a name is free.
 */
import { Type } from '@sinclair/typebox';
import { newId } from '../../state';
import { memberRoute } from './member';

const TAKEN_NAMES = ['orlanta'];

/**
 * Under both methods the sent body takes the place of the whole configuration, and nothing of the
 * old one is merged in.
 */
const saveRoute = (method: 'PUT' | 'POST') =>
  memberRoute(method, { path: '/member/config/me', body: Type.Object({}) }, ({ member, body }) => {
    // PUT creates the configuration, POST changes it.
    member.config = method === 'PUT' ? { _id: newId(), ...body } : body;
    return member.config;
  });

export const configurationRoutes = [
  memberRoute('GET', { path: '/member/config/me' }, ({ member }) => member.config),
  saveRoute('PUT'),
  saveRoute('POST'),
  memberRoute('POST', { path: '/member/config/scim-bearer-token' }, () => ({ token: `made-up-${newId()}` })),
  memberRoute(
    'GET',
    { path: '/member/config/saml/check-name', query: { uniqueName: Type.String() } },
    ({ query }) => ({
      available: !TAKEN_NAMES.includes(query.uniqueName),
    }),
  ),
];
