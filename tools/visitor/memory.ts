/** What somebody sees of a page. */
export interface View {
  /** The page, what lies over it, and how that looks: three words. */
  readonly place: string;
  /** The looks and the names of what can be pressed: a word, and the rest. */
  readonly controls: readonly string[];
  /** What stands out to a reader: a question, or the longest paragraph. */
  readonly text: string;
}

interface Deed {
  /** The name of what was pressed, if anything was. */
  readonly pressed?: string;
  /** Whether it could have led anywhere by itself. */
  readonly leads: boolean;
}

type Way = {
  readonly look: string;
  /** Nobody has pressed a control that leads nowhere yet. */
  readonly to?: string;
  /** How much of what it has led to lately was never seen before, from 0 to 1. */
  readonly news: number;
};

/** Where each control leads, by its name. */
type Ways = Map<string, Way>;

interface Known {
  steps: number;
  readonly ways: Ways;
}

/** What visitors remember of the app. */
export type Remembered = {
  readonly places: [name: string, steps: number, ways: [control: string, Way][]][];
  readonly texts: string[];
};

/** So many controls that nobody has seen are as much news as there can be. */
const ALL_NEW = 3;
/** Who goes through a lesson finds other texts above the same controls. */
const NEW_TEXT = 2;

/** What lies one press further appeals by so much less. */
const FURTHER = 0.8;
const FARTHEST = 8;

interface Press {
  readonly ways: Ways;
  readonly control: string;
  readonly before: Way;
  /** How much it has led to that nobody had seen. */
  found: number;
}

const withoutLast = (words: string): string => words.slice(0, words.lastIndexOf(' '));

/** How likely one more control leads where those before it have not led. */
const surprise = (controls: number, pages: number): number => Math.min(1, (1 + pages) / (1 + controls));

const surpriseAmong = (ways: Ways): number => {
  const pages = [...ways.values()].flatMap(({ to }) => (to === undefined ? [] : withoutLast(to)));
  return surprise(pages.length, new Set(pages).size);
};

/** How much is left of a thing's appeal after so many steps. */
const left = (steps: number, halfway: number): number => 1 / Math.sqrt(1 + steps / halfway);

export class Memory {
  private readonly places: Map<string, Known>;
  private readonly texts: Set<string>;
  private here: Known = { steps: 0, ways: new Map() };
  private lastPress: Press | undefined;
  /** Of each page, however it looked. */
  private readonly steps = new Map<string, number>();
  /** Where controls of the same look and name have led elsewhere. */
  private readonly elsewhere = new Map<string, Way>();
  /** How likely a control of each look leads elsewhere than those that look alike: rarely in a list of lessons. */
  private surprises: ReadonlyMap<string, number> = new Map();
  /** How much each place appeals, with all to which it leads. */
  private appeals: ReadonlyMap<string, number> = new Map();

  constructor({ places, texts }: Remembered = { places: [], texts: [] }) {
    this.places = new Map(places.map(([name, steps, ways]) => [name, { steps, ways: new Map(ways) }]));
    for (const [name, steps] of places) this.count(name, steps);
    this.texts = new Set(texts);
  }

  note({ pressed, leads }: Deed, { place, controls, text }: View): void {
    const { ways } = this.here;
    const before = pressed === undefined ? undefined : ways.get(pressed);
    if (pressed !== undefined && before) this.lastPress = { ways, control: pressed, before, found: 0 };
    // A page may open late; what follows may only wait for it, or scroll.
    else if (leads) this.lastPress = undefined;
    this.here = this.places.get(place) ?? { steps: 0, ways: new Map() };
    this.places.set(place, this.here);
    this.here.steps += 1;
    this.count(place, 1);
    let found = this.texts.has(text) ? 0 : NEW_TEXT;
    for (const control of controls) {
      const at = control.indexOf(' ');
      const [look, name] = [control.slice(0, at), control.slice(at + 1)];
      if (this.here.ways.has(name)) continue;
      this.here.ways.set(name, { look, news: 1 });
      found += this.surprises.get(look) ?? 1;
    }
    if (this.lastPress) {
      this.lastPress.found += found;
      const { ways, control, before } = this.lastPress;
      const news = (before.news + Math.min(1, this.lastPress.found / ALL_NEW)) / 2;
      ways.set(control, { look: before.look, to: place, news });
    }
    this.texts.add(text);
    this.lookAround();
    this.lookAhead();
  }

  /** How much somebody wants to press a control in view who would rather be where nobody has been, from 0 to 1. */
  appeal(control: string): number {
    const { look = '', to, news = 1 } = this.wayOf(control, this.here.ways.get(control)) ?? {};
    const isCircle = to !== undefined && this.places.get(to) === this.here;
    if (to === undefined) return this.surprises.get(look) ?? surpriseAmong(this.here.ways);
    return Math.max(news * this.freshnessOf(to), isCircle ? 0 : (this.appeals.get(to) ?? 0));
  }

  get all(): Remembered {
    return {
      places: [...this.places].map(([name, { steps, ways }]) => [name, steps, [...ways]]),
      texts: [...this.texts],
    };
  }

  /** A control that nobody has pressed here leads where it does elsewhere. */
  private wayOf(control: string, way: Way | undefined): Way | undefined {
    return way && way.to === undefined ? (this.elsewhere.get(`${way.look} ${control}`) ?? way) : way;
  }

  private count(place: string, steps: number): void {
    const page = withoutLast(place);
    this.steps.set(page, (this.steps.get(page) ?? 0) + steps);
  }

  private freshnessOf(place: string): number {
    return left(this.steps.get(withoutLast(place)) ?? 0, 5);
  }

  private lookAround(): void {
    const known = new Map<string, { readonly names: Set<string>; readonly pages: Set<string> }>();
    for (const { ways } of this.places.values()) {
      for (const [name, way] of ways) {
        const { look, to } = way;
        if (to === undefined) continue;
        this.elsewhere.set(`${look} ${name}`, way);
        const { names, pages } = known.get(look) ?? { names: new Set(), pages: new Set() };
        known.set(look, { names: names.add(name), pages: pages.add(withoutLast(to)) });
      }
    }
    this.surprises = new Map(
      [...known].map(([look, { names, pages }]) => [look, surprise(names.size, pages.size)]),
    );
  }

  private lookAhead(): void {
    let appeals = new Map<string, number>();
    for (let distance = 0; distance < FARTHEST; distance++) {
      const nearer = appeals;
      appeals = new Map(
        [...this.places].map(([place, { steps, ways }]) => {
          const usual = surpriseAmong(ways);
          const next = [...ways].map(([name, way]) => {
            const { look, to } = this.wayOf(name, way) ?? way;
            // What was once in view may not be there again.
            return to === undefined
              ? (this.surprises.get(look) ?? usual) * left(steps, 20)
              : (nearer.get(to) ?? 0);
          });
          // Where there was only a way out, the rest may have been on its way.
          const hope = ways.size > 1 ? 0 : left(steps, 1);
          return [place, Math.max(this.freshnessOf(place), hope, FURTHER * Math.max(0, ...next))];
        }),
      );
    }
    this.appeals = appeals;
  }
}
