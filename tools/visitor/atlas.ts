import { withoutNumbers } from './controls';
import { Memory, type Remembered } from './memory';
import type { Step } from './record';

const byNumber = (times: ReadonlyMap<string, number>): readonly string[] =>
  [...times].sort(([, one], [, other]) => other - one).map(([name, number]) => `${name} ${number}`);

/** Where visitors have been. */
export class Atlas {
  private readonly pages = new Map<string, number>();
  private readonly modals = new Map<string, number>();
  private readonly memory = new Memory();
  private known: readonly string[] = [];

  note({ route, modal, text, target, view }: Step): void {
    const count = (times: Map<string, number>, name: string) => times.set(name, (times.get(name) ?? 0) + 1);
    const pressed = target === undefined ? undefined : withoutNumbers(target);
    if (view) this.memory.note({ pressed, leads: /^(Back|Reload)$/.test(text) }, view);
    if (!route) return;
    count(this.pages, route);
    if (modal) count(this.modals, modal);
  }

  /** The pages and modals that the app has. */
  learn(places: readonly string[]): void {
    this.known = places;
  }

  get remembered(): Remembered {
    return this.memory.all;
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
