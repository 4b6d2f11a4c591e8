import { useEffect, useRef } from 'react';
import { type CellRendererProps, type LayoutChangeEvent, View } from 'react-native';

/**
 * The cell around a row of unknown height. A browser reports a new size, but no new place: after a row is put in above,
 * the list would find gaps between the rows that it knows, and fill them by mounting all the others.
 */
export function MeasuredCell({
  index,
  item: _item,
  cellKey: _key,
  onLayout,
  ...view
}: CellRendererProps<unknown>) {
  const cell = useRef<View>(null);
  const reported = useRef<{ event: LayoutChangeEvent; index: number }>(undefined);
  const report = (event: LayoutChangeEvent) => {
    reported.current = { event, index };
    onLayout?.(event);
  };
  useEffect(() => {
    const [element, last] = [cell.current, reported.current];
    // A page that is out of sight has no places.
    if (!last || !(element instanceof HTMLElement) || !element.offsetParent) return;
    const { layout } = last.event.nativeEvent;
    const [x, y] = [element.offsetLeft, element.offsetTop];
    if (x === layout.x && y === layout.y && index === last.index) return;
    report({ ...last.event, nativeEvent: { layout: { ...layout, x, y } } });
  });
  return <View {...view} ref={cell} onLayout={report} />;
}
