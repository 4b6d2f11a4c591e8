import { expect, test } from 'vitest';
import { faultOf, importFaults } from './imports';

test('imports only go down the house', () => {
  const components = 'packages/mobile-components/src';
  const cases: readonly (readonly [file: string, name: string, allowed: boolean])[] = [
    ['packages/core/src/lessons/traits.ts', '@meridane/platform/files', true],
    ['packages/platform/src/files/index.ts', '@meridane/core/lessons/traits', false],
    ['packages/core/src/lessons/traits.ts', '@meridane/core/lessons/display', false],
    ['packages/core/src/lessons/traits.ts', './display', true],
    ['packages/core/src/lessons/traits.ts', 'expo-sqlite', false],
    ['packages/platform/src/sql/index.ts', 'expo-sqlite', true],
    [`${components}/components/Button.tsx`, '../views/home/Home', false],
    [`${components}/views/home/Home.tsx`, '../../components/Button', true],
    [`${components}/views/home/Home.tsx`, '../lessons/Lesson', true],
    [`${components}/views/home/Home.tsx`, '../../frame/Root', false],
    ['app/state/tips.ts', '../App', false],
    ['app/App.tsx', './state/reducers', true],
    ['server/src/server.ts', '@meridane/core/lessons/traits', false],
  ];
  expect(cases.filter(([file, name, allowed]) => (faultOf(file, name) === undefined) !== allowed)).toEqual(
    [],
  );
  expect(importFaults()).toEqual([]);
});
