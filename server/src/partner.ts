/*
 * Serves the HTML pages of a partner's courses. Both addresses look up the account by the
 * `access_token` in the query and answer 401 when no session has it. The pallet truck page is
 * plain text and stores nothing. The course page keeps its progress in the learner's present run:
 * GET draws it, and POST raises it through `reportProgress` and redirects back to GET.
 */
import type { FastifyInstance } from 'fastify';
import { escaped } from './docsReader';
import { presentRun, reportProgress } from './routes/activeLessons';
import type { LearningState } from './state';

/**
 * Title and body go into the markup as they are, so callers escape what comes from an account.
 */
const page = (title: string, body: string) => `<!doctype html>
<html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<style>
  html { background: #fff }
  body { font: 18px/1.4 Helvetica, Arial, sans-serif; color: #2d2a4a; max-width: 480px; margin: 0 auto; padding: 24px }
  small { color: #5b4bc4; font-weight: bold }
  progress { width: 100%; accent-color: #5b4bc4 }
  button { width: 100%; min-height: 52px; margin-top: 16px; border: 0; border-radius: 12px; background: #5b4bc4; color: #fff; font-size: 18px }
</style>
<small>THE RETAIL ACADEMY</small><h1>${title}</h1>${body}</html>`;

const UNITS = [
  'Call for help first, then look after the person. Say where you are and what you see.',
  'Press a clean cloth on a cut and hold it high. Cool a burn under running water for ten minutes.',
];
/**
 * In percent: two units make 50, so another unit changes the step by itself.
 */
const STEP = 100 / UNITS.length;

function course(achieved: number): string {
  // 0 picks the first unit and 50 the second; 100 gives index 2, past the end, so the closing
  // words appear. The form has no action and therefore posts to the page's own address, token
  // included.
  const unit = UNITS[Math.floor(achieved / STEP)];
  const rest = unit
    ? `<p>${unit}</p><form method="post"><button>I have read this unit</button></form>`
    : '<p>You are through. Well done.</p>';
  return page(
    'First aid',
    `<progress max="100" value="${achieved}"></progress><p>${achieved} % done</p>${rest}`,
  );
}

type Visit = { Querystring: { access_token?: string; rawLogin?: string; parentMemberId?: string } };

/** Plays another firm's courses, which know the learner by the token in their address. */
export function partnerPages(app: FastifyInstance, state: LearningState): void {
  app.get<Visit>('/media/partner/training', ({ query }, reply) => {
    const account = state.sessions.get(query.access_token ?? '');
    if (!account || !/^\d{8}$/.test(query.rawLogin ?? '') || !query.parentMemberId)
      return reply.code(401).send();
    const welcome = `<p>Welcome, ${escaped(account.profile.alias ?? '')}.</p>`;
    const text =
      '<p>Never stand below a loaded pallet truck on a slope. Lower the forks before you let go.</p>';
    return reply.type('text/html').send(page('The pallet truck', welcome + text));
  });

  // This one tells the learning server how far the learner is, without the app.
  app.route<Visit & { Params: { lessonId: string } }>({
    method: ['GET', 'POST'],
    url: '/media/partner/courses/:lessonId',
    handler: ({ method, url, query, params }, reply) => {
      const account = state.sessions.get(query.access_token ?? '');
      if (!account) return reply.code(401).send();
      const run = presentRun(state, account, params.lessonId);
      // Without a present run the page shows the first unit, and a POST changes nothing but still
      // redirects.
      const achieved = run?.achieved ?? 0;
      if (method !== 'POST') return reply.type('text/html').send(course(achieved));
      // The cap holds a repeated POST at 100. The report also scores the run again and updates
      // points and badges.
      if (run) reportProgress(state, account, run, Math.min(100, achieved + STEP));
      // 303 makes the browser fetch the page with GET, so reloading it doesn't send the progress
      // again.
      return reply.redirect(url, 303);
    },
  });
}
