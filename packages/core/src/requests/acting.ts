import type { EndpointOptions, RequestContext, RequestFactory } from './endpoint';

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

type ActingIds = Pick<RequestContext, 'actingUserId' | 'actingAuthorisationId'>;

/** The same request for the account for which the user was acting then. */
export const actingAs =
  <Body>(
    { actingUserId, actingAuthorisationId }: ActingIds,
    factory: RequestFactory<Body>,
  ): RequestFactory<Body> =>
  (apiUrl, context) =>
    factory(apiUrl, { ...context, actingUserId, actingAuthorisationId });
