import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { originOf, type Receive } from './exchange';
import type { Disturbances } from './requests';
import { type RawCall, Refusal, type Route, WrongRequest } from './route';
import { families } from './routes/families';
import { type LearningState, pageOf } from './state';

export const api = (version = 1) => `/api/v${version}`;

/**
 * `{user}/tips` is reached as `/user/tips`, and as `/preview/tips` by an author trying a lesson. The numbers of a list's
 * page match nothing else: a path that has no route of its own must not pass for a list.
 */
function pathsOf(route: Route): readonly string[] {
  const path = route.path.replaceAll(/:(size|page)\b/g, ':$1(^\\d+$)');
  const word = /^\{(\w+)\}/.exec(path);
  if (!word) return [path];
  const rest = path.slice(word[0].length);
  return [`/${word[1]}${rest}`, `/preview${rest}`];
}

function checkHeaders(request: FastifyRequest, route: Route): void {
  const { headers } = request;
  const missing = [
    'accept-language',
    'x-kavrimo-application',
    'x-kavrimo-application-version',
    'x-kavrimo-application-flavour',
  ].filter((name) => !headers[name]);
  if (missing.length > 0) throw new WrongRequest(`missing header: ${missing.join(', ')}`);
  if (!headers.accept?.includes('application/json')) throw new WrongRequest('accept is not application/json');
  // Whether a body may be missing is for the route to say.
  if (request.body === undefined) return;
  const type = headers['content-type'] ?? '';
  const wanted = {
    none: '',
    json: 'application/json',
    form: 'application/x-www-form-urlencoded',
    multipart: 'multipart/form-data',
  }[route.body];
  if (wanted && !type.startsWith(wanted)) throw new WrongRequest(`content-type "${type}" is not ${wanted}`);
}

/** A handler may keep or change what it is given. */
const withOwnBody = (call: RawCall): RawCall => ({ ...call, body: structuredClone(call.body) });

/** Answers the app's requests, by the routes of all families. */
export function serveApi(
  app: FastifyInstance,
  state: LearningState,
  disturbances: Disturbances,
  receive: Receive,
): void {
  const answerBy = (route: Route) => async (request: FastifyRequest, reply: FastifyReply) => {
    const token = /^Bearer (.+)$/.exec(request.headers.authorization ?? '')?.[1];
    const account = token ? state.sessions.get(token) : undefined;
    const exchange = receive(request, reply, account?._id);
    try {
      checkHeaders(request, route);
      if (!route.open && !token) throw new WrongRequest('missing header: authorization', 401);
      const call: RawCall = {
        state,
        account,
        params: request.params as Readonly<Record<string, string>>,
        query: { ...(request.query as object) },
        body: request.body ?? undefined,
        origin: originOf(request),
      };
      const disturbance = disturbances.take(exchange.entry);
      if (disturbance?.kind === 'refuse') throw new Refusal(disturbance.status, disturbance.answer);
      if (disturbance?.kind === 'lose' && disturbance.when === 'before') return exchange.lose();
      if (disturbance?.kind === 'delay') await disturbance.until;
      if (disturbance?.kind === 'twice') await route.run(withOwnBody(call));
      const answer = pageOf(state, await route.run(call), call.params);
      if (disturbance?.kind === 'lose') return exchange.lose();
      if (disturbance?.kind === 'answer') return exchange.sendText(disturbance);
      return exchange.send(200, answer);
    } catch (error) {
      return exchange.fail(error);
    }
  };

  for (const route of families.flat()) {
    for (const path of pathsOf(route)) {
      app.route({ method: route.method, url: `${api(route.version)}${path}`, handler: answerBy(route) });
    }
  }
}
