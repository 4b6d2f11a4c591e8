import type { Chance } from './chance';

/** To all else the server answers with the record that it has stored. */
const WITHOUT_RECORD =
  /^\S+ \S*\/(active-lessons\/archive|revision|share|rate|rateLesson|user\/profile|uploads|logout)\b/;

const ODD = ['Success', '{}', '{"error":"Try later"}'];

export interface OddAnswer {
  readonly response: Response;
  /** The server has done what it was asked. */
  readonly hasEffect: boolean;
  /** The app has to take it for a confirmation. */
  readonly confirms: boolean;
}

/** A success as another server, or something in between, might put it. */
export function oddAnswerTo(request: string, chance: Chance): OddAnswer {
  const needsRecord = !WITHOUT_RECORD.test(request);
  if (chance.happens(0.5)) {
    const hasEffect = !needsRecord || chance.happens(0.5);
    return { response: new Response(chance.pick(ODD)), hasEffect, confirms: !needsRecord };
  }
  const type = { 'content-type': 'application/json' };
  const response = chance.happens(0.5)
    ? new Response(null, { status: 204, headers: type })
    : new Response('', { headers: { ...type, 'content-length': '0' } });
  return { response, hasEffect: true, confirms: !needsRecord || /^\S+ \S+\/comment /.test(request) };
}
