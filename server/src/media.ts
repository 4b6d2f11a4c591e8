/*
 * Puts one hook in front of sample files and uploads, which opens an exchange and then lets a
 * complaint or a planned disturbance decide the answer. When neither ends the request, it goes on
 * to the archive route or the static folder.
 */
import { fileURLToPath } from 'node:url';
import serveFiles from '@fastify/static';
import type { FastifyInstance } from 'fastify';
import type { Receive } from './exchange';
import { packageArchive } from './packages';
import type { Disturbances } from './requests';
import { Refusal, WrongRequest } from './route';
import { uploadComplaint } from './uploads';

const MEDIA = fileURLToPath(new URL('./content/media', import.meta.url));

/** Serves the sample's files. Requests for these and for what was uploaded are noted and disturbed like all others. */
export function serveMedia(app: FastifyInstance, disturbances: Disturbances, receive: Receive): void {
  app.addHook('onRequest', async (request, reply) => {
    if (!/^\/(media|uploads)\//.test(request.url)) return;
    const exchange = receive(request, reply);
    // A destroyed connection never finishes its response, so the status "lost" stays in the entry.
    reply.raw.once('finish', () => {
      exchange.entry.status = reply.statusCode;
    });
    // A refused upload ends here and uses up no disturbance.
    const complaint = uploadComplaint(request);
    if (complaint) return exchange.fail(new WrongRequest(complaint, 403));
    const disturbance = disturbances.take(exchange.entry);
    // After the wait the request is served as usual.
    if (disturbance?.kind === 'delay') await disturbance.until;
    if (disturbance?.kind === 'refuse') {
      return exchange.fail(new Refusal(disturbance.status, disturbance.answer));
    }
    if (disturbance?.kind === 'answer') return exchange.sendText(disturbance);
    if (disturbance?.kind !== 'lose') return;
    // A PUT gets no file back that could break off midway.
    if (disturbance.when === 'before' || request.method === 'PUT') return exchange.lose();
    return exchange.loseMidway();
  });
  app.get<{ Params: { name: string } }>('/media/packages/:name.zip', (request, reply) => {
    const archive = packageArchive(request.params.name);
    return archive ? reply.type('application/zip').send(Buffer.from(archive)) : reply.callNotFound();
  });
  app.register(serveFiles, { root: MEDIA, prefix: '/media/' });
}
