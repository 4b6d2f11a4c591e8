/** A level, held from a number of points on. */
export interface AvatarRecord {
  readonly _id: string;
  readonly lastUpdate?: string;
  readonly points: number;
  readonly rank?: number;
  readonly name?: string;
  readonly description?: string;
  readonly base64?: string;
  readonly base64Image?: string;
  readonly svgImage?: string;
  readonly svgIcon?: string;
}
