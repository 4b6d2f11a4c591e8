/*
 * Keeps what authors upload in a map that belongs to the learning state, so every route here must
 * go through pickedFilesOf. A POST puts in either the bytes or just an address and answers with a
 * link holding the new handle. A GET on that link sends the bytes or redirects, and a DELETE drops
 * the entry.
 */
import type { FastifyInstance } from 'fastify';
import { kept, type LearningState, newId } from './state';

const ROOT = '/file-picker';
const KEY = 'sample-key';
const UNKNOWN_HANDLE = 171;

/** The build settings that lead the console to this server's store; a browser needs no address before the path. */
export const filePickerSettings = (server: string) => ({
  EXPO_PUBLIC_FILE_PICKER_KEY: KEY,
  EXPO_PUBLIC_FILE_PICKER_URL: server + ROOT,
});

/** A file that came by address stays where it is: this server fetches nothing. */
type PickedFile =
  { readonly url: string } | { readonly type: string; readonly content: Buffer; readonly options: unknown };

export const pickedFilesOf = kept(() => new Map<string, PickedFile>());

type Query = {
  readonly name?: string;
  readonly options?: string;
  readonly url?: string;
  readonly handle?: string;
};

/** Stands in for the service that stores what authors upload. It resizes nothing: every size is the original. */
export function serveFilePicker(app: FastifyInstance, state: LearningState): void {
  // Registering a scope of its own confines the parser and the key check to these routes; the rest
  // of the app keeps its JSON parsing.
  app.register(async (store) => {
    // The wildcard parser takes only types without a parser of their own, so an uploaded JSON or
    // text file would otherwise not arrive as bytes.
    store.removeAllContentTypeParsers();
    store.addContentTypeParser('*', { parseAs: 'buffer' }, (_request, content, done) => done(null, content));
    // Reading needs no key, since a browser that loads an image from its address sends no such
    // header.
    store.addHook('onRequest', async ({ method, headers }, reply) => {
      if (method !== 'GET' && headers['x-picker-key'] !== KEY) return reply.code(403).send({});
    });

    store.post<{ Querystring: Query; Body: Buffer | undefined }>(`${ROOT}/files`, (request, reply) => {
      const { name = 'resized', options = '{}', url } = request.query;
      const { body: content, headers } = request;
      const type = headers['content-type'] ?? '';
      // A body wins over an address; with neither, the answer is 400 and nothing is stored.
      const file = content ? { type, content, options: JSON.parse(options) } : url && { url };
      if (!file) return reply.code(400).send({});
      const handle = newId();
      pickedFilesOf(state).set(handle, file);
      // The name "a b.png" ends the address as a%20b.png, but the GET route finds the file by its
      // handle alone.
      return {
        handle,
        url: `${request.protocol}://${request.host}${ROOT}/files/${handle}/${encodeURIComponent(name)}`,
        filename: name,
        ...(content && { mimetype: type, size: content.length }),
      };
    });

    store.get<{ Params: { handle: string } }>(`${ROOT}/files/:handle/:name`, (request, reply) => {
      const file = pickedFilesOf(state).get(request.params.handle);
      if (!file) return reply.code(404).send({ code: UNKNOWN_HANDLE });
      return 'url' in file ? reply.redirect(file.url) : reply.type(file.type).send(file.content);
    });

    store.get<{ Querystring: Query }>(`${ROOT}/resized`, ({ query }, reply) =>
      query.url ? reply.redirect(query.url) : reply.code(400).send({}),
    );

    store.delete<{ Querystring: Query }>(`${ROOT}/files`, ({ query }, reply) =>
      pickedFilesOf(state).delete(query.handle ?? '') ? {} : reply.code(404).send({ code: UNKNOWN_HANDLE }),
    );
  });
}
