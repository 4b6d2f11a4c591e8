import { haveSameEntries } from '@meridane/core/common/collection';
import type { Design } from '@meridane/core/design/records';
import type { RootState } from '@meridane/core/state/rootState';
import { memo } from 'react';
import { View } from 'react-native';
import { ErrorBoundary } from '../../../components/errors/ErrorBoundary';
import { useWindowWidth } from '../../../components/layout/useWindowWidth';
import { useAppSelector } from '../../../components/state/hooks';
import { PHONE_INSET } from '../widgets/widget';
import { useDrawnWidgets } from './useDrawnWidgets';
import { WIDGETS_COLUMN } from './widgetTables';

const getPlaced = (state: RootState) => WIDGETS_COLUMN.filter(({ canShow }) => canShow(state));

interface PlaceProps {
  readonly placing: (typeof WIDGETS_COLUMN)[number];
  readonly design: Design;
  readonly width: number;
}

const Place = memo(function Place({ placing: { Component, reachesEdge }, design, width }: PlaceProps) {
  const inset = PHONE_INSET * width;
  const gaps = {
    marginTop: 0.05 * width,
    marginBottom: 0.025 * width,
    marginLeft: inset,
    marginRight: reachesEdge ? 0 : inset,
  };
  return (
    <ErrorBoundary>
      <Component design={design} containerStyle={gaps} containerWidth={width} />
    </ErrorBoundary>
  );
});

/** The widgets of a phone, one below the other. */
export function HomeWidgetsList({ design }: { readonly design: Design }) {
  const width = useWindowWidth();
  const placed = useAppSelector(getPlaced, haveSameEntries);
  const drawn = useDrawnWidgets(placed.length);
  return (
    <View style={{ paddingBottom: PHONE_INSET * width }}>
      {placed.slice(0, drawn).map((placing) => (
        <Place key={placing.name} placing={placing} design={design} width={width} />
      ))}
    </View>
  );
}
