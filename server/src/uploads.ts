import type { FastifyInstance } from 'fastify';
import { kept, type LearningState } from './state';

type Upload = { readonly type: string; readonly content: Buffer };

/** Files put to signed addresses, by the address's name. */
export const uploadsOf = kept(() => new Map<string, Upload>());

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
      return upload ? reply.type(upload.type).send(upload.content) : reply.code(404).send();
    });
  });
}
