import type { Step } from './walk';

const byNumber = (times: ReadonlyMap<string, number>): readonly string[] =>
  [...times].sort(([, one], [, other]) => other - one).map(([name, number]) => `${name} ${number}`);

/** Where visitors have been, and what they have pressed there. */
export class Atlas {
  private readonly pages = new Map<string, number>();
  private readonly modals = new Map<string, number>();
  private readonly presses = new Map<string, number>();
  private known: readonly string[] = [];
  private place = '';

  note({ route, modal, target }: Step): void {
    const count = (times: Map<string, number>, name: string) => times.set(name, (times.get(name) ?? 0) + 1);
    if (target) count(this.presses, `${this.place} ${target}`);
    this.place = `${route} ${modal}`.trim();
    if (route) count(this.pages, route);
    if (modal) count(this.modals, modal);
  }

  /** The pages and modals that the app has. */
  learn(places: readonly string[]): void {
    this.known = places;
  }

  get pressed(): Readonly<Record<string, number>> {
    return Object.fromEntries(this.presses);
  }

  tell(): string {
    const missing = this.known.filter((place) => !this.pages.has(place) && !this.modals.has(place));
    return [
      `Steps on each page: ${byNumber(this.pages).join(', ')}`,
      `Steps in modals: ${byNumber(this.modals).join(', ')}`,
      `Never reached: ${missing.join(', ')}`,
    ].join('\n');
  }
}
