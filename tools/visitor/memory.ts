/** What somebody sees of a page. */
export interface View {
  /** The page, what lies over it, and how that looks: three words. */
  readonly place: string;
  /** The looks and the names of what can be pressed: a word, and the rest. */
  readonly controls: readonly string[];
}

interface Deed {
  /** The name of what was pressed, if anything was. */
  readonly pressed?: string;
  /** Whether it could have led anywhere by itself. */
  readonly leads: boolean;
}

type Way = {
  readonly look: string;
  readonly name: string;
  /** How often it was pressed. */
  presses: number;
  /** The place to which it has led at last. */
  to?: string;
};

type Place = {
  readonly name: string;
  /** How much the best way on appealed when somebody was there last. */
  appeal: number;
  readonly ways: Way[];
};

/** What visitors remember of the app. */
export type Remembered = Place[];

/** In deeds. */
const CURIOSITY = 4;

/** What lies one press further appeals by so much less. */
const FURTHER = 0.6;

const pageOf = (place: string): string => place.slice(0, place.lastIndexOf(' '));

/** It thinks only of the place in view: a slow interpreter runs it at each step. */
export class Memory {
  private readonly places: Map<string, Place>;
  /** What somebody has pressed of each look, and the pages to which it has led. */
  private readonly looks = new Map<string, { readonly names: Set<string>; readonly pages: Set<string> }>();
  private here: Place = { name: '', appeal: 0, ways: [] };
  private lastPress: Way | undefined;
  /** For so many more deeds the visitor would rather stay where it has found something new. */
  private curiosity = 0;

  constructor(remembered: Remembered = []) {
    this.places = new Map(remembered.map((place) => [place.name, place]));
    for (const way of remembered.flatMap(({ ways }) => ways)) this.learn(way, way.to);
  }

  note({ pressed, leads }: Deed, { place, controls }: View): void {
    const way = this.wayOf(pressed);
    // A page may open late: where a press has led is sure when something else is done.
    if (way || leads) {
      this.learn(this.lastPress, this.here.name);
      this.lastPress = way;
    }
    if (way) way.presses += 1;
    const before = this.here;
    const known = this.places.get(place);
    this.here = known ?? { name: place, appeal: 0, ways: [] };
    this.places.set(place, this.here);
    if (this.here !== before) this.curiosity = known ? 0 : CURIOSITY;
    else if (way) this.curiosity -= 1;
    const names = controls.map((control) => {
      const at = control.indexOf(' ');
      const [look, name] = [control.slice(0, at), control.slice(at + 1)];
      if (!this.wayOf(name)) {
        this.here.ways.push({ look, name, presses: 0 });
        if (this.here === before) this.curiosity = CURIOSITY;
      }
      return name;
    });
    this.here.appeal = Math.max(0, ...names.map((name) => this.appeal(name)));
  }

  /** How much somebody wants to press a control in view who would rather be where nobody has been, from 0 to 1. */
  appeal(control: string): number {
    const { look = '', presses = 0, to } = this.wayOf(control) ?? {};
    const { names, pages } = this.looks.get(look) ?? { names: new Set(), pages: new Set() };
    // Among many that look alike and lead to one page, hardly another one leads elsewhere.
    const surprise = Math.min(1, (1 + pages.size) / (1 + names.size)) / (1 + presses);
    const next = to === undefined || to === this.here.name ? 0 : (this.places.get(to)?.appeal ?? 0);
    return Math.max(surprise, FURTHER * next);
  }

  get isCurious(): boolean {
    return this.curiosity > 0;
  }

  get all(): Remembered {
    return [...this.places.values()];
  }

  private wayOf(control: string | undefined): Way | undefined {
    return this.here.ways.find(({ name }) => name === control);
  }

  private learn(way: Way | undefined, to: string | undefined): void {
    if (!way || to === undefined) return;
    way.to = to;
    const { names, pages } = this.looks.get(way.look) ?? { names: new Set(), pages: new Set() };
    this.looks.set(way.look, { names: names.add(way.name), pages: pages.add(pageOf(to)) });
  }
}
