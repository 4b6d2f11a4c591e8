import { type Chance, seededChance } from '../simulation/chance.ts';

export interface Choice<T> {
  readonly name: string;
  readonly weight: number;
  readonly value: T;
}

/** A hash of the text. */
export function numberOf(text: string): number {
  let number = 0x811c9dc5;
  for (const character of text) number = Math.imul(number ^ (character.codePointAt(0) ?? 0), 0x01000193);
  return number;
}

/** Draws that belong to the text, whatever was drawn before. */
export const chanceOf = (text: string): Chance => seededChance(numberOf(text));

const PARTS = 2 ** 30;

/**
 * Picks by weight. Each choice comes at a time of its own, which the occasion gives it, and the first one is picked: so the
 * same occasion picks the same again, also where another choice is missing that time.
 */
export function pickAt<T>(occasion: string, choices: readonly Choice<T>[]): T {
  const times = new Map<string, number>();
  const coming = choices.map(({ name, weight, value }) => {
    const namesakes = times.get(name) ?? 0;
    times.set(name, namesakes + 1);
    const part = (chanceOf(`${occasion} ${name} ${namesakes}`).below(PARTS) + 1) / PARTS;
    return { value, time: -Math.log(part) / weight };
  });
  return coming.reduce((first, next) => (next.time < first.time ? next : first)).value;
}
