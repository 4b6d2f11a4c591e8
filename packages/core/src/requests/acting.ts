import type { EndpointOptions, RequestContext } from './endpoint';

/**
 * Someone may act for somebody else, or with a right granted to them: the server has to know, and its answer counts only
 * while they do.
 */
export const acting =
  (options: EndpointOptions = {}) =>
  ({ actingUserId, actingAuthorisationId }: RequestContext): EndpointOptions => ({
    ...options,
    query: { ...options.query, actingUserId, actingAuthorisationId },
    scope: { actingUserId: actingUserId ?? null, actingAuthorisationId: actingAuthorisationId ?? null },
  });
