import { haveSameEntries } from '@meridane/core/common/collection';
import type { Design } from '@meridane/core/design/records';
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ErrorBoundary } from '../../../components/errors/ErrorBoundary';
import { useMeasuredWidth } from '../../../components/layout/useMeasuredWidth';
import { useAppSelector } from '../../../components/state/hooks';
import { useDrawnWidgets } from './useDrawnWidgets';
import { type GridEntry, WIDGETS_DATA, WIDGETS_LAYOUT } from './widgetTables';

const MARGIN = 30;

interface RowProps {
  readonly entries: readonly GridEntry[];
  readonly design: Design;
  readonly width: number;
}

const Row = memo(function Row({ entries, design, width }: RowProps) {
  const shown = useAppSelector(
    (state) => entries.filter(({ type }) => WIDGETS_DATA[type].canShow(state)),
    haveSameEntries,
  );
  if (shown.length === 0) return null;
  return (
    <View style={styles.row}>
      {shown.map(({ type, ratio = 1, whenAlone }) => {
        const { Component } = WIDGETS_DATA[(shown.length === 1 && whenAlone) || type];
        return (
          <ErrorBoundary key={type}>
            <Component
              design={design}
              containerStyle={{ flex: ratio, marginVertical: MARGIN }}
              containerWidth={width * ratio}
            />
          </ErrorBoundary>
        );
      })}
    </View>
  );
});

/** The widgets of a tablet or a desktop. They wait for the width, so that each is laid out once. */
export function HomeWidgetsGrid({ design }: { readonly design: Design }) {
  const [measured, measure] = useMeasuredWidth();
  // A browser measures a page that is out of sight as 0 wide.
  const [width, setWidth] = useState(0);
  if (measured > 0 && measured !== width) setWidth(measured);
  const drawn = useDrawnWidgets(width > 0 ? WIDGETS_LAYOUT.length : 0);
  return (
    <View onLayout={measure}>
      {width > 0 &&
        WIDGETS_LAYOUT.slice(0, drawn).map((entries) => (
          <Row key={entries[0].type} entries={entries} design={design} width={width - 2 * MARGIN} />
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingHorizontal: MARGIN,
    backgroundColor: 'white',
  },
});
