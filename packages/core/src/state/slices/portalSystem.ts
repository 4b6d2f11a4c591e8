/** A modal asked for by name. */
export interface Portal {
  readonly type: string;
  /** The greatest one shows. */
  readonly severity: number;
  /** Handed to the modal as they are, functions included. */
  readonly props: object;
}

export interface PortalSystemState {
  /** At most one of a type, the latest at the end. */
  readonly portals: readonly Portal[];
}

export const initialPortalSystem: PortalSystemState = { portals: [] };
