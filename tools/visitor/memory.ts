/** Where a visitor was: on a page, perhaps beneath a modal. */
type Place = string;

interface Deed {
  /** What was pressed, if anything was. */
  readonly pressed?: string;
  /** Whether it could have led anywhere by itself. */
  readonly leads: boolean;
}

/** What visitors remember of the app: to which places its controls lead, and how long they were there. */
export type Remembered = {
  readonly ways: Record<string, Place>;
  readonly steps: Record<Place, number>;
};

const WORN = 4;
const NEW = 60;

export class Memory {
  private readonly ways: Map<string, Place>;
  private readonly steps: Map<Place, number>;
  private place: Place = '';
  private lastPress: string | undefined;

  constructor({ ways, steps }: Remembered = { ways: {}, steps: {} }) {
    this.ways = new Map(Object.entries(ways));
    this.steps = new Map(Object.entries(steps));
  }

  note({ pressed, leads }: Deed, place: Place): void {
    if (pressed !== undefined) this.lastPress = this.nameOf(pressed);
    // A page may open late; what follows may only wait for it, or scroll.
    else if (leads) this.lastPress = undefined;
    if (this.lastPress !== undefined) this.ways.set(this.lastPress, place);
    this.steps.set(place, (this.steps.get(place) ?? 0) + 1);
    this.place = place;
  }

  /** How much somebody wants to press a control of the place who would rather be where nobody has been. */
  appeal(control: string): number {
    const place = this.ways.get(this.nameOf(control));
    if (place === undefined) return NEW;
    return Math.max(WORN, Math.ceil(NEW / (1 + (this.steps.get(place) ?? 0) / 5)));
  }

  get all(): Remembered {
    return { ways: Object.fromEntries(this.ways), steps: Object.fromEntries(this.steps) };
  }

  private nameOf(control: string): string {
    return `${this.place} ${control}`;
  }
}
