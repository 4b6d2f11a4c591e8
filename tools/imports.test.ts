import { expect, test } from 'vitest';
import { faultOf, importFaults } from './imports';

test('imports only go down the house', () => {
  const components = 'packages/mobile-components/src';
  const cases: readonly (readonly [file: string, name: string, allowed: boolean])[] = [
    ['packages/core/src/lessons/points.ts', '@meridane/platform/files', true],
    ['packages/platform/src/files/index.ts', '@meridane/core/lessons/points', false],
    ['packages/core/src/lessons/points.ts', '@meridane/core/lessons/order', false],
    ['packages/core/src/lessons/points.ts', './order', true],
    ['packages/core/src/lessons/points.ts', 'expo-sqlite', false],
    ['packages/platform/src/sql/index.ts', 'expo-sqlite', true],
    [`${components}/components/Button.tsx`, '../views/home/Home', false],
    [`${components}/views/home/Home.tsx`, '../../components/Button', true],
    [`${components}/views/home/Home.tsx`, '../lessons/Lesson', true],
    [`${components}/views/home/Home.tsx`, '../../frame/Root', false],
    ['app/state/tips.ts', '../App', false],
    ['app/App.tsx', './state/reducers', true],
    ['server/src/server.ts', '@meridane/core/lessons/points', false],
  ];
  expect(cases.filter(([file, name, allowed]) => (faultOf(file, name) === undefined) !== allowed)).toEqual(
    [],
  );
  expect(importFaults()).toEqual([]);
});
