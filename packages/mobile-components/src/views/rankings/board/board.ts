import type { ScoreboardEntry } from '@meridane/core/users/peopleRecords';
import type { ReactNode } from 'react';

/** What a tab of the rankings shows. */
export interface Board {
  readonly picker: ReactNode;
  readonly entries: readonly ScoreboardEntry[] | undefined;
  /** In place of entries, when there are none. */
  readonly otherwise: ReactNode;
}
