import type { FastifyInstance } from 'fastify';
import type { LearningState } from './state';

export const escaped = (text: string) => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

const page = (address: string) => `<!doctype html>
<html lang="en"><meta charset="utf-8"><title>${escaped(address)}</title>
<style>html, body, iframe { width: 100%; height: 100%; margin: 0; border: 0; display: block }</style>
<iframe credentialless src="${escaped(address)}"></iframe></html>`;

/** Shows a document of the web inside a page. A web view sends no headers: the token stands in the address. */
export function docsReader(app: FastifyInstance, state: LearningState, address: string): void {
  app.get<{ Querystring: { docUrl?: string; access_token?: string } }>(address, (request, reply) => {
    const { docUrl = '', access_token: token = '' } = request.query;
    if (!state.sessions.has(token)) return reply.code(401).send();
    if (!/^https?:\/\//.test(docUrl)) return reply.code(400).send();
    return reply.type('text/html').send(page(docUrl));
  });
}
