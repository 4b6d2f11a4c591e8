import type { Collection } from '../../common/collection';
import type { Identified } from '../ids';

/** A department of authors; lessons and authorisations belong to one. */
export interface CreatorGroupRecord {
  readonly _id: string;
  readonly name?: string;
  readonly uniqueName?: string;
  /** All the groups above it. */
  readonly _parentIds?: readonly string[];
  readonly children?: Collection<CreatorGroupRecord>;
  readonly bookmarkedContent?: { readonly lessons?: readonly Identified[] };
  /** Made on this device; the server does not know it yet. */
  readonly temp?: boolean;

  // For the tree view
  readonly title?: string;
  readonly expanded?: boolean;
}

/** A group as the tree view holds it. */
export interface CreatorGroupNode extends CreatorGroupRecord {
  readonly children?: readonly CreatorGroupNode[];
}
