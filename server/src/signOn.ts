/*
 * Answers the organisation's sign-on addresses with a page that has one button for each person
 * whose role is not COLLEAGUE. Pressing a button posts that person's id to /sign-on, which files a
 * fresh id as login token in the map that loginTokensOf gives for this state, then sends the
 * browser to the app's start page with it. No session is made here: the token only says who was
 * picked.
 */
import type { FastifyInstance } from 'fastify';
import { COLLEAGUE } from './content/people';
import { loginTokensOf } from './routes/login';
import { type LearningState, newId } from './state';

const page = (state: LearningState) => `<!doctype html>
<html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1">
<title>Orlanta sign-on</title>
<style>
  body { font: 18px/1.4 Helvetica, Arial, sans-serif; color: #17434d; max-width: 420px; margin: 0 auto; padding: 24px }
  button { width: 100%; min-height: 52px; margin-bottom: 12px; border: 1px solid #c9d6da; border-radius: 12px; background: #fff; font-size: 18px }
</style>
<h1>Who are you?</h1>
<form method="post" action="/sign-on">${state.content.people
  .filter(({ role }) => role !== COLLEAGUE)
  .map(
    ({ profile, role }) =>
      `<button name="person" value="${profile._id}">${profile.alias ?? profile.email}, ${role}</button>`,
  )
  .join('')}</form></html>`;

/** Plays the organisation's identity provider: whoever is picked comes back to the app with a login token. */
export function signOnPages(app: FastifyInstance, state: LearningState): void {
  for (const address of ['/saml/login/:organisation', '/oauth/:organisation']) {
    app.get(address, (_request, reply) => reply.type('text/html').send(page(state)));
  }
  app.post<{ Body: { person?: string } | undefined }>('/sign-on', (request, reply) => {
    const person = request.body?.person ?? '';
    if (!state.accounts.has(person)) return reply.callNotFound();
    const token = newId();
    loginTokensOf(state).set(token, person);
    // With 303 the browser follows with a GET, so the form is not posted a second time to the
    // start page.
    return reply.redirect(`/?token=${token}`, 303);
  });
}
