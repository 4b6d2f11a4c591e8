import type { FastifyInstance } from 'fastify';
import type { LearningState } from './state';

const playerPage = (film: string, autoplay: boolean) => `<!doctype html>
<html lang="en"><meta charset="utf-8"><title>Video</title>
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>html, body, video { width: 100%; height: 100%; margin: 0; display: block; background: black }</style>
<video src="/media/films/${film}.mp4" controls playsinline ${autoplay ? 'autoplay' : ''}></video></html>`;

interface Asked {
  Params: { name: string };
  Querystring: { autoplay?: string; access_token?: string };
}

/** Plays the two video platforms, where a film's id is its name, and the host that gives films only to who is logged in. */
export function videoHosts(app: FastifyInstance, state: LearningState): void {
  for (const path of ['/embed/:name', '/video/:name']) {
    app.get<Asked>(path, ({ params, query }, reply) =>
      reply.type('text/html').send(playerPage(encodeURIComponent(params.name), query.autoplay === '1')),
    );
  }
  app.get<Asked>('/media/hosted/:name', ({ params, query }, reply) =>
    state.sessions.has(query.access_token ?? '')
      ? reply.sendFile(`films/${encodeURIComponent(params.name)}`)
      : reply.code(401).send(),
  );
}
