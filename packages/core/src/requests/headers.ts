import type { PreparedRequest, RequestContext } from './endpoint';

/** Adds headers to a request: gives a new one, the prepared request stays as it is. */
export type HeaderFunction = <Body>(
  request: PreparedRequest<Body>,
  context: RequestContext,
) => PreparedRequest<Body>;

export const applyHeaders =
  (context: RequestContext, headers: readonly HeaderFunction[]) =>
  <Body>(request: PreparedRequest<Body>): PreparedRequest<Body> =>
    headers.reduce((prepared, add) => add(prepared, context), request);

/** What every request tells of the app that sends it. */
export const DefaultHeaders: HeaderFunction = (request, context) => {
  const told = {
    'Accept-Language': context.locale,
    'x-kavrimo-application': context.appName,
    'x-kavrimo-application-version': context.appVersion,
    'x-kavrimo-application-flavour': context.appFlavour,
    'x-kavrimo-owner-member-id': context._ownerMemberId,
  };
  const headers: Record<string, string> = { ...request.headers };
  for (const [name, value] of Object.entries(told)) if (value) headers[name] = value;
  return { ...request, headers };
};
