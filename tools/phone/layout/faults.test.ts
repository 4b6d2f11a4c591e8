import { expect, test } from 'vitest';
import type { Props, View } from '../view';
import { faultsOn } from './faults';
import { layOut, screen } from './places';

let lastTag = 0;
const native = (kind: string, props: Props, children: readonly View[]): View => {
  lastTag += 1;
  return { tag: lastTag, kind, props, children: [...children], owner: undefined };
};
const view = (props: Props, ...children: readonly View[]) => native('RCTView', props, children);
const text = (words: string, props: Props = {}) =>
  native('RCTText', props, [native('RCTRawText', { text: words }, [])]);

const half = (title: string, value: string) =>
  view({ flex: 1 }, view({ flex: 1 }, text(title)), view({ flex: 2 }, text(value)));

test.each<readonly [fault: string, screen: View]>([
  ['"Some words" is 15 higher than its place', text('Some words', { width: 50, height: 20 })],
  ['"Extraordinary" has a broken word', text('Extraordinary', { width: 60 })],
  ['"Press" has no size', view({ height: 0, overflow: 'hidden' }, text('Press', { height: 0 }))],
  [
    '"Wide" pushes "Next" out by 40 to the right',
    view({ flexDirection: 'row', width: 200 }, text('Wide', { width: 140 }), text('Next', { width: 100 })),
  ],
  [
    '"One" has parts with a width of 80 and 120: "One", "Two"',
    view(
      { flexDirection: 'row', width: 200 },
      view({ flex: 1 }, text('One')),
      view({ flex: 1, minWidth: 40 }, text('Two')),
    ),
  ],
  [
    '"One line" has parts that begin 11 apart: "1", "2"',
    // A scroller first asks what it holds how high that would like to be.
    view(
      { overflow: 'scroll', flexGrow: 1, flexShrink: 1 },
      view({ flexDirection: 'row', minHeight: 120 }, half('One line', '1'), half('Two lines\nof words', '2')),
    ),
  ],
  [
    '"+5" is 30 x 20 at 360, 0, in a browser 30 x 20 at 50, 0',
    view(
      { alignItems: 'flex-start' },
      view(
        { minWidth: 50, height: 20 },
        view({ position: 'absolute', left: '100%', width: 30, height: 20 }, text('+5')),
      ),
    ),
  ],
])('%s', (fault, shown) => {
  layOut([shown]);
  expect(faultsOn(screen())).toEqual([fault]);
});
