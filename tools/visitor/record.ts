import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { View } from './memory';

interface Point {
  readonly x: number;
  readonly y: number;
}

/** What tells a control from others; the visitor leaves out what is missing. */
interface Fingerprint {
  readonly role?: string;
  readonly accessible_name?: string;
  readonly text_content?: string;
  readonly tag?: string;
}

export interface Press {
  readonly fingerprint: Fingerprint;
  readonly point: Point;
  /** Between the two presses of a double one. */
  readonly delay_millis?: number;
}

interface Scroll {
  readonly origin: Point;
  readonly distance: number;
}

export type Action =
  | 'Back'
  | 'Forward'
  | 'Reload'
  | 'Wait'
  | { readonly Click: Press }
  | { readonly DoubleClick: Press }
  | { readonly TypeText: { readonly text: string; readonly delay_millis: number } }
  | { readonly PressKey: { readonly code: number } }
  | { readonly ScrollDown: Scroll }
  | { readonly ScrollUp: Scroll };

/** One line of the record that the visitor keeps: what it did, and what it found then. */
export interface Entry {
  /** In microseconds. */
  readonly timestamp: number;
  readonly action: Action | null;
  readonly snapshots: readonly { readonly name: string | null; readonly value: unknown }[];
  readonly violations: readonly { readonly name: string }[];
}

/** Gives the lines after the first ones. */
export function readRecord(folder: string, first = 0): readonly Entry[] {
  const path = join(folder, 'trace.jsonl');
  const lines = existsSync(path) ? readFileSync(path, 'utf8').split('\n').slice(0, -1) : [];
  return lines.slice(first).map((line): Entry => JSON.parse(line));
}

/** What the visitor had from the page then, by the name that `visitor.ts` gives it. */
export function textsOf({ snapshots }: Entry, snapshot: string): readonly string[] {
  const value = snapshots.find(({ name }) => name === snapshot)?.value;
  return Array.isArray(value) ? value.map(String) : [];
}

export interface Place {
  readonly route: string;
  /** What lies over the page. */
  readonly modal: string;
}

export function placeIn(entry: Entry): Place {
  const [route = '', modal = ''] = textsOf(entry, 'place');
  return { route, modal };
}

export function viewIn(entry: Entry): View {
  const [place = '', ...controls] = textsOf(entry, 'outlook');
  return { place, controls };
}

/** With the place to which it led. */
export interface Step extends Place {
  /** What was done, as a person would tell it. */
  readonly text: string;
  /** What was pressed. */
  readonly target?: string;
  /** What the visitor saw then. */
  readonly view?: View;
  /** What was to be pressed was not there. */
  readonly isMissed?: boolean;
  /** The laws that no longer hold after it. */
  readonly broken: readonly string[];
}

export const nameOf = ({ accessible_name, text_content, tag }: Fingerprint): string =>
  accessible_name ?? text_content ?? tag ?? '';

interface Details {
  readonly text?: string;
  readonly fingerprint?: Fingerprint;
}

export function describe(action: Action | null): Pick<Step, 'text' | 'target'> {
  if (typeof action === 'string') return { text: action };
  const [[kind, value]] = Object.entries<unknown>(action ?? { Start: {} });
  const { text, fingerprint }: Details = Object(value);
  const target = fingerprint && nameOf(fingerprint);
  const object = text ?? target;
  return { text: object === undefined ? kind : `${kind} ${JSON.stringify(object)}`, target };
}
