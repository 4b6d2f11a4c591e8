/**
 * What a learner may want once more in the same words: a rating, a mood, a lesson shared twice, a badge looked at, mails
 * switched off. And a run, which goes out again and again while a web page of it is open.
 */
const MAY_GO_AGAIN = /^\S+ \S+\/(rate|rateLesson\/|share\/[^/]+|read|profile|active-lessons(\/[^/]+\/)?) /;

/** The requests that the app knows to have arrived, and when it heard. Nothing else may go out again. */
export class Confirmations {
  private readonly heard = new Map<string, number>();

  add(request: string, time: number): void {
    if (!request.startsWith('GET ') && !MAY_GO_AGAIN.test(request)) this.heard.set(request, time);
  }

  has(request: string): boolean {
    return this.heard.has(request);
  }

  /** The app was killed: what it heard after this moment it may not know any more. */
  forget(since: number): void {
    for (const [request, time] of this.heard) if (time > since) this.heard.delete(request);
  }
}
