import { acting } from '../requests/acting';
import { type EndpointOptions, endpoint, type Method, type Path } from '../requests/endpoint';

/** A request of the console: it names the account for which the member acts, when there is one. */
export const memberEndpoint = <Body = unknown>(method: Method, path: Path, options?: EndpointOptions) =>
  endpoint<Body>(method, path, acting(options));

/** The query of a list: what is published, and with a date only what has changed since. */
export const onlineSince = (since?: string | null): EndpointOptions => ({
  query: { status: 'online', since: since || undefined },
});
