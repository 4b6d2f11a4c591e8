import { DIAG_GRAPH } from '@meridane/core/quizzes/diagnosticGraph';
import type { DiagnosticTheme } from '@meridane/core/quizzes/records';
import { StyleSheet } from 'react-native';
import { Polygon } from 'react-native-svg';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { useDesign } from '../design/useDesign';
import { Text } from '../text/Text';
import { type Point, type Side, sideOf, wrapName } from './radar';

const { TOOLTIP_WIDTH: WIDTH, TOOLTIP_HEIGHT: HEIGHT } = DIAG_GRAPH;
const POINTER = { length: 4, width: 6 };

/** From the end of the spoke toward the label. */
const OUTWARD: Readonly<Record<Side, Point>> = {
  top: { x: 0, y: -1 },
  right: { x: 1, y: 0 },
  bottom: { x: 0, y: 1 },
  left: { x: -1, y: 0 },
};

interface Placed {
  /** Where its spoke ends. */
  readonly tip: Point;
  readonly angle: number;
}

/** Links a label to its spoke; it belongs into the chart's drawing. */
export function LabelPointer({ tip, angle, color }: Placed & { readonly color: string }) {
  const { x, y } = OUTWARD[sideOf(angle)];
  const corner = (across: number) =>
    `${tip.x + x * POINTER.length + y * across},${tip.y + y * POINTER.length + x * across}`;
  return (
    <Polygon
      points={`${tip.x},${tip.y} ${corner(POINTER.width / 2)} ${corner(-POINTER.width / 2)}`}
      fill={color}
    />
  );
}

interface DiagnosticThemeLabelProps extends Placed {
  readonly theme: DiagnosticTheme;
  readonly isSelected: boolean;
  readonly onPress: (theme: DiagnosticTheme) => void;
}

/** So many letters fit on a line at the full size; a longer word is set smaller. */
const FITTING = 17;

export function DiagnosticThemeLabel({ theme, tip, angle, isSelected, onPress }: DiagnosticThemeLabelProps) {
  const { mainColor } = useDesign();
  const { x, y } = OUTWARD[sideOf(angle)];
  const left = tip.x + x * (POINTER.length + WIDTH / 2) - WIDTH / 2;
  const top = tip.y + y * (POINTER.length + HEIGHT / 2) - HEIGHT / 2;
  const lines = wrapName(theme.name);
  const fontSize = (10 * FITTING) / Math.max(FITTING, ...lines.map(({ length }) => length));
  return (
    <OpacityTouchable
      accessibilityLabel={String(theme.name ?? '')}
      onPress={() => onPress(theme)}
      style={[
        styles.box,
        { left, top, borderColor: mainColor, backgroundColor: isSelected ? mainColor : 'white' },
      ]}
    >
      <Text style={[styles.name, { fontSize, color: isSelected ? 'white' : mainColor }]}>
        {lines.join('\n')}
      </Text>
    </OpacityTouchable>
  );
}

const styles = StyleSheet.create({
  box: {
    position: 'absolute',
    width: WIDTH,
    height: HEIGHT,
    borderWidth: 1,
    borderRadius: 5,
    justifyContent: 'center',
  },
  // Two lines fill the box inside its border.
  name: { lineHeight: HEIGHT / 2 - 1, textAlign: 'center' },
});
