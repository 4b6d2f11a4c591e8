/*
 * Describes the requests about the member's configuration. Reading, updating and creating share
 * one path and differ by method, and both writes carry the whole record as JSON, so callers must
 * pass a complete configuration rather than the changed fields.
 */
import { path } from '../../requests/endpoint';
import { memberEndpoint } from '../endpoint';
import type { ConsoleConfig } from './records';

export const memberConfigUrl = () => memberEndpoint<ConsoleConfig>('GET', path`member/config/me`);

export const updateMemberConfigUrl = (config: ConsoleConfig) =>
  memberEndpoint<ConsoleConfig>('PUT', path`member/config/me`, { json: config });

export const createMemberConfigUrl = (config: ConsoleConfig) =>
  memberEndpoint<ConsoleConfig>('POST', path`member/config/me`, { json: config });

export const generateScimBearerTokenUrl = () => memberEndpoint('POST', path`member/config/scim-bearer-token`);

export const checkUniqueNameAvailability = (uniqueName: string) =>
  memberEndpoint('GET', path`member/config/saml/check-name`, { query: { uniqueName } });
