/*
 * Feeds small components as text to `skippedIn` and compares the lines it returns, then asks for
 * the same over the app's own sources, where the list has to be empty.
 */
import { expect, test } from 'vitest';
import { skippedFunctions, skippedIn } from '../compiler';

const writesRef = (directive = '') => `export function Card({ onPress }) {
  ${directive}
  const latest = useRef(onPress);
  latest.current = onPress;
  return <View />;
}`;

test('a component that the compiler skips is named, unless it asks for that', () => {
  expect(skippedIn('Card.tsx', writesRef())).toEqual([expect.stringMatching(/^Card.tsx:4 Card: .*refs/)]);
  expect(skippedIn('Card.tsx', writesRef("'use no memo';"))).toEqual([]);
});

test('a component inside the call that wraps it is named, but for those that the compiler follows', () => {
  const wrapped = (by: string) => `export const Card = ${by}(function Card() {\n  return <View />;\n});`;
  expect(skippedIn('Card.tsx', wrapped('resting'))).toEqual([expect.stringMatching(/^Card.tsx:1 Card: /)]);
  expect(skippedIn('Card.tsx', wrapped('memo'))).toEqual([]);
});

test('the compiler skips no component or hook of the app', () => expect(skippedFunctions()).toEqual([]));
