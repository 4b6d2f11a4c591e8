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

test('the compiler skips no component or hook of the app', () => expect(skippedFunctions()).toEqual([]));
