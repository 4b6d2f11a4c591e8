/** What somebody sees of a page. */
export interface View {
  /** The page, what lies over it, and how that looks. */
  readonly place: string;
  /** The names of what can be pressed. */
  readonly controls: readonly string[];
  /** What stands out to a reader: a question, or the longest paragraph. */
  readonly text: string;
}

interface Deed {
  /** What was pressed, if anything was. */
  readonly pressed?: string;
  /** Whether it could have led anywhere by itself. */
  readonly leads: boolean;
}

type Way = {
  readonly to: string;
  /** How much of what it has led to lately was never seen before, from 0 to 1. */
  readonly news: number;
};

/** Where each control leads; nobody has pressed those without a way. */
type Ways = Map<string, Way | null>;

interface Known {
  steps: number;
  readonly ways: Ways;
}

/** What visitors remember of the app. */
export type Remembered = {
  readonly places: [name: string, steps: number, ways: [control: string, Way | null][]][];
  readonly texts: string[];
};

const WORN = 2;
/** What nobody has pressed appeals so much. */
export const NEW = 60;

/** So many controls that nobody has seen are as much news as there can be. */
const ALL_NEW = 3;
/** Who goes through a lesson finds other texts above the same controls. */
const NEW_TEXT = 2;

/** What lies one press further appeals by so much less. */
const FURTHER = 0.7;
const FARTHEST = 8;

interface Press {
  readonly ways: Ways;
  readonly control: string;
  readonly newsBefore: number;
  /** How much it has led to that nobody had seen. */
  found: number;
}

/** How likely a control that nobody has pressed leads elsewhere than those beside it: rarely in a list of lessons. */
function surpriseOf(ways: Ways): number {
  const known = [...ways.values()].flatMap((way) => way?.to ?? []);
  return (1 + new Set(known).size) / (1 + known.length);
}

export class Memory {
  private readonly places: Map<string, Known>;
  private readonly texts: Set<string>;
  private here: Known = { steps: 0, ways: new Map() };
  private lastPress: Press | undefined;
  /** How much each place appeals, with all to which it leads. */
  private appeals: ReadonlyMap<string, number> = new Map();

  constructor({ places, texts }: Remembered = { places: [], texts: [] }) {
    this.places = new Map(places.map(([name, steps, ways]) => [name, { steps, ways: new Map(ways) }]));
    this.texts = new Set(texts);
  }

  note({ pressed, leads }: Deed, { place, controls, text }: View): void {
    const { ways } = this.here;
    if (pressed !== undefined)
      this.lastPress = { ways, control: pressed, newsBefore: ways.get(pressed)?.news ?? 1, found: 0 };
    // A page may open late; what follows may only wait for it, or scroll.
    else if (leads) this.lastPress = undefined;
    this.here = this.places.get(place) ?? { steps: 0, ways: new Map() };
    this.places.set(place, this.here);
    this.here.steps += 1;
    const unseen = new Set(controls.filter((control) => !this.here.ways.has(control)));
    for (const control of unseen) this.here.ways.set(control, null);
    if (this.lastPress) {
      this.lastPress.found += unseen.size + (this.texts.has(text) ? 0 : NEW_TEXT);
      const { ways, control, newsBefore, found } = this.lastPress;
      ways.set(control, { to: place, news: (newsBefore + Math.min(1, found / ALL_NEW)) / 2 });
    }
    this.texts.add(text);
    this.lookAhead();
  }

  /** How much somebody wants to press a control in view who would rather be where nobody has been. */
  appeal(control: string): number {
    const way = this.here.ways.get(control);
    if (!way) return Math.max(WORN, Math.round(NEW * surpriseOf(this.here.ways)));
    const isCircle = this.places.get(way.to) === this.here;
    const worth = Math.max(way.news, isCircle ? 0 : (this.appeals.get(way.to) ?? 0));
    return Math.max(WORN, Math.round(NEW * worth ** 2));
  }

  get all(): Remembered {
    return {
      places: [...this.places].map(([name, { steps, ways }]) => [name, steps, [...ways]]),
      texts: [...this.texts],
    };
  }

  private lookAhead(): void {
    let appeals = new Map<string, number>();
    for (let distance = 0; distance < FARTHEST; distance++) {
      const nearer = appeals;
      appeals = new Map(
        [...this.places].map(([place, { steps, ways }]) => {
          const known = [...ways.values()];
          const untried =
            (surpriseOf(ways) * known.filter((way) => way === null).length) / Math.max(1, known.length);
          const next = known.map((way) => (way ? (nearer.get(way.to) ?? 0) : 0));
          return [place, Math.max(1 / Math.sqrt(1 + steps / 5), FURTHER * Math.max(untried, ...next))];
        }),
      );
    }
    this.appeals = appeals;
  }
}
