import { request as ask, type IncomingMessage } from 'node:http';
import { connect } from 'node:net';
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';

/** The bundler answers only to itself. */
const headersFor = (headers: IncomingMessage['headers'], bundler: URL) => {
  const { origin: _origin, referer: _referer, ...others } = headers;
  return { ...others, host: bundler.host };
};

/** A reverse proxy: hands a request for a page or a part of the app on to the development bundler. */
export function forward(
  bundler: URL,
  request: FastifyRequest,
  reply: FastifyReply,
  extra: Readonly<Record<string, string>>,
): void {
  reply.hijack();
  const { raw } = reply;
  const onward = ask(
    new URL(request.url, bundler),
    { method: request.method, headers: headersFor(request.headers, bundler) },
    (answer) => {
      raw.writeHead(answer.statusCode ?? 502, { ...answer.headers, ...extra });
      answer.pipe(raw);
    },
  );
  // A page that was opened too early loads again by itself.
  onward.on('error', () =>
    raw.writeHead(502, { ...extra, Refresh: '1' }).end('The bundler is not ready yet.'),
  );
  onward.end();
}

/** The page hears of saved files over a socket of the bundler's. */
export function forwardSockets(bundler: URL, app: FastifyInstance): void {
  app.server.on('upgrade', (request, socket, head) => {
    if (request.url?.startsWith('/socket.io/')) return;
    const onward = connect(Number(bundler.port), bundler.hostname, () => {
      const headers = Object.entries(headersFor(request.headers, bundler)).map(
        ([name, value]) => `${name}: ${value}`,
      );
      onward.write(`GET ${request.url} HTTP/1.1\r\n${headers.join('\r\n')}\r\n\r\n`);
      onward.write(head);
      onward.pipe(socket).pipe(onward);
    });
    onward.on('error', () => socket.destroy());
    socket.on('error', () => onward.destroy());
  });
}
