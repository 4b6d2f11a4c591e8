/** A path of lessons. */
export interface Track {
  readonly _id: string;
  readonly lastUpdate?: string;
}
