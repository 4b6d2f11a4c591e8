import type { Design } from '@meridane/core/design/records';
import type { ReactNode } from 'react';

/** What a control shows in each of its states, by the state's name. */
export type States = Readonly<Record<string, ReactNode>>;

/** One page of the gallery. */
export interface Family {
  readonly title: string;
  /** What the controls stand on; light grey unless given. */
  readonly ground?: string;
  /** By the control's name, drawn in the colours of the design in force. */
  readonly controls: (design: Design) => Readonly<Record<string, States>>;
}
