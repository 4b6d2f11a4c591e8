import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { kept, type LearningState } from './state';

type Upload = { readonly type: string; readonly content: Buffer };

/** Files put to presigned URLs, by the URL's name. */
export const uploadsOf = kept(() => new Map<string, Upload>());

/** How the names of the files of tips begin. */
export const TIP_FILE = 'film-';

/** A tip's file that is not put as public could be read by no learner. */
export function uploadComplaint({ method, url, headers }: FastifyRequest): string | undefined {
  const isOfTip = method === 'PUT' && url.startsWith(`/uploads/${TIP_FILE}`);
  return isOfTip && headers['x-amz-acl'] !== 'public-read' ? 'missing header: x-amz-acl' : undefined;
}

/** Without ranges a browser can't seek in a film. */
function sendRange(reply: FastifyReply, { type, content }: Upload, range = ''): FastifyReply {
  reply.type(type).header('accept-ranges', 'bytes');
  const [, from, to] = /^bytes=(\d*)-(\d*)$/.exec(range) ?? [];
  if (!from && !to) return reply.send(content);
  const size = content.length;
  const first = from ? Number(from) : Math.max(0, size - Number(to));
  const last = from && to ? Math.min(Number(to), size - 1) : size - 1;
  if (first > last) return reply.code(416).header('content-range', `bytes */${size}`).send();
  reply.code(206).header('content-range', `bytes ${first}-${last}/${size}`);
  return reply.send(content.subarray(first, last + 1));
}

/** Stands in for the file store that signed addresses lead to: it knows neither the API's headers nor its tokens. */
export function serveUploads(app: FastifyInstance, state: LearningState): void {
  app.register(async (store) => {
    store.removeAllContentTypeParsers();
    store.addContentTypeParser('*', { parseAs: 'buffer' }, (_request, content, done) => done(null, content));

    store.put<{ Params: { name: string }; Querystring: { signature?: string }; Body: Buffer }>(
      '/uploads/:name',
      (request, reply) => {
        if (!request.query.signature || request.headers.authorization) return reply.code(403).send();
        const type = request.headers['content-type'] ?? 'application/octet-stream';
        uploadsOf(state).set(request.params.name, { type, content: request.body });
        return reply.code(200).send();
      },
    );
    store.get<{ Params: { name: string } }>('/uploads/:name', (request, reply) => {
      const upload = uploadsOf(state).get(request.params.name);
      return upload ? sendRange(reply, upload, request.headers.range) : reply.code(404).send();
    });
  });
}
