/** What must not go out again once the app knows that it arrived. */
const NEW_THINGS = /^POST \S+\/(comment|user-activity|revision|discussions|battles|lesson-suggestion) /;

/** The requests that the app knows to have arrived, and when it heard. */
export class Confirmations {
  private readonly heard = new Map<string, number>();

  add(request: string, time: number): void {
    if (NEW_THINGS.test(request)) this.heard.set(request, time);
  }

  has(request: string): boolean {
    return this.heard.has(request);
  }

  /** The app was killed: what it heard after this moment it may not know any more. */
  forget(since: number): void {
    for (const [request, time] of this.heard) if (time > since) this.heard.delete(request);
  }
}
