/** A subject that lessons, tracks and tips belong to. */
export interface CategoryRecord {
  readonly _id: string;
  readonly lastUpdate?: string;
  readonly name?: string;
  /** Drawings, as XML. */
  readonly svgImage?: string;
  readonly svgIcon?: string;
  /** Absent or empty for a root category. */
  readonly _parentIds?: readonly string[];
  /** Worked out from the parents of all categories when they are stored. */
  readonly _childIds?: readonly string[];
  readonly _ownerId?: string;
  readonly disabled?: boolean;
}

/** What a list answer says of a category that is gone. */
export interface DeletedCategory {
  readonly _id: string;
  readonly lastUpdate?: string;
}
