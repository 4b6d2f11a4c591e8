import { StyleSheet, View } from 'react-native';
import { G, Path, Svg } from 'react-native-svg';

const STEP = 44;
const FEATHERS = Array.from({ length: 70 }, (_, index) => {
  const column = index % 10;
  const row = Math.floor(index / 10);
  return { x: column * STEP + (row % 2 ? STEP / 2 : 0), y: row * STEP, turn: (column * 3 + row * 5) * 40 };
});

/** Scattered feathers for a coloured ground: its lowest layer. */
export const HeaderPattern = ({ color }: { readonly color: string }) => (
  // On a phone "100%" leaves out the padding of the ground, which `absoluteFill` covers.
  <View style={styles.pattern}>
    <Svg viewBox="0 0 400 260" preserveAspectRatio="xMidYMin slice" width="100%" height="100%">
      {FEATHERS.map(({ x, y, turn }) => (
        <G key={`${x} ${y}`} transform={`translate(${x} ${y}) rotate(${turn})`}>
          <Path d="M0 -12C7 -8 8 2 0 10C-8 2 -7 -8 0 -12Z" fill={color} />
          <Path d="M0 8V15" stroke={color} strokeWidth={1.6} strokeLinecap="round" />
        </G>
      ))}
    </Svg>
  </View>
);

const styles = StyleSheet.create({ pattern: { ...StyleSheet.absoluteFill, opacity: 0.2 } });
