/*
 * Tries the import rules on made-up pairs of a file and a module name, which needs none of those
 * files to exist, since the rules work on paths alone. The same rules then run over the app's real
 * sources, which must be without a fault.
 */
import { expect, test } from 'vitest';
import { faultOf, featureCircles, importFaults } from './imports';

test('imports only go down the house', () => {
  const components = 'packages/mobile-components/src';
  // Some pairs differ in one point only: `traits.ts` may import `./display` but not the same
  // module by its package name, and `app/index.ts` may import the console's `modules` but not its
  // `ids`.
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
    ['packages/core/src/context/actions.ts', '../lessons/traits', false],
    ['packages/core/src/context/actions.ts', '../design/records', true],
    ['packages/core/src/console/lessons/filters.ts', '../../lessons/records', true],
    ['packages/core/src/lessons/traits.ts', '../console/lessons/filters', false],
    [`${components}/views/home/Home.tsx`, '@meridane/core/console/modules', false],
    ['app/index.ts', '@meridane/core/console/modules', true],
    ['app/index.ts', '@meridane/core/console/ids', false],
    ['app/state/tips.ts', '../App', false],
    ['app/App.tsx', './state/reducers', true],
    ['server/src/server.ts', '@meridane/core/lessons/traits', false],
  ];
  // Keeps the cases whose verdict differs from the expected one, so a failure shows each wrong
  // triple and not just a false.
  expect(cases.filter(([file, name, allowed]) => (faultOf(file, name) === undefined) !== allowed)).toEqual(
    [],
  );
  expect(importFaults()).toEqual([]);
});

test('features may use each other, but not in a circle, even through different files', () => {
  const views = 'packages/mobile-components/src/views';
  const line = [
    [`${views}/home/Home.tsx`, '../tracks/TrackRow'],
    [`${views}/home/Home.tsx`, '../lesson/LessonRow'],
    [`${views}/tracks/steps/Step.tsx`, '../../lesson/Lesson'],
    [`${views}/lesson/Lesson.tsx`, './finish/Finish'],
  ] as const;
  // Home uses tracks and lesson, and tracks uses lesson. The last import stays inside lesson and
  // counts for nothing.
  expect(featureCircles(line)).toEqual([]);
  // The walk goes from home to tracks to lesson and back to home: one circle. When home's own
  // import of lesson is followed, lesson is already done.
  expect(
    featureCircles([...line, [`${views}/lesson/finish/Finish.tsx`, '../../home/homeScroll']]),
  ).toHaveLength(1);
});
