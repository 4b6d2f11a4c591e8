/*
 * Shows header bars, cards, elevation styles and the colour table. Most of it is generated: a
 * short list of levels or the flattened colours become pairs of a state name and an element, which
 * are then turned into an object. Because the colours are read from the table itself, a colour
 * added there gets its swatch without a change here.
 */
import { View } from 'react-native';
import { HeaderBackButton } from '../buttons/HeaderBackButton';
import { ElevatedCard } from '../cards/ElevatedCard';
import { BORDER_COLOR, colors } from '../design/colors';
import { ELEVATION_STYLES, getElevationStyle, shadowsTop } from '../elevation/elevation';
import { HeaderBar } from '../layout/HeaderBar';
import { Text } from '../text/Text';
import type { Family } from './family';

/**
 * The white background is needed for the shadow: Android draws none for an elevated view without a
 * background. Elevation styles come after this one in the style arrays, so they win where both set
 * a key.
 */
const PAPER = { width: 84, height: 56, margin: 6, borderRadius: 5, backgroundColor: 'white' } as const;

/**
 * Flattens nested colour tables into pairs of a dotted name and a colour: { grey: { light: '#eee'
 * } } gives 'grey.light' with '#eee'. The full path keeps equal names in different tables apart,
 * which matters since the names become object keys. Whatever is not a string is taken for a table,
 * so a number would vanish without a trace and a null would throw.
 */
const swatches = (table: object): readonly (readonly [string, string])[] =>
  Object.entries(table).flatMap(([name, value]) =>
    typeof value === 'string'
      ? [[name, value] as const]
      : swatches(value).map(([part, color]) => [`${name}.${part}`, color] as const),
  );

export const layout: Family = {
  title: 'Bars, shadows and colours',
  // In the raised bar an empty view 50 wide follows the title, so that the title stands between
  // two things and not at the end of the row.
  controls: ({ mainColor }) => ({
    HeaderBar: {
      raised: (
        <View style={{ width: 290 }}>
          <HeaderBar>
            <HeaderBackButton color={mainColor} />
            <Text style={{ fontSize: 17, fontWeight: '600' }}>Capsules</Text>
            <View style={{ width: 50 }} />
          </HeaderBar>
        </View>
      ),
      flat: (
        <View style={{ width: 290 }}>
          <HeaderBar noElevation>
            <Text style={{ fontSize: 17, fontWeight: '600' }}>Capsules</Text>
          </HeaderBar>
        </View>
      ),
    },
    ElevatedCard: Object.fromEntries(
      [0, 4].map((level) => [
        `level ${level}`,
        <ElevatedCard key={level} elevation={level} style={{ width: 160 }}>
          <Text>On a card</Text>
        </ElevatedCard>,
      ]),
    ),
    getElevationStyle: {
      ...Object.fromEntries(
        [1, 3, 6, 12].map((level) => [
          `level ${level}`,
          <View key={level} style={[PAPER, getElevationStyle(level)]} />,
        ]),
      ),
      'lvl4 of ELEVATION_STYLES': <View style={[PAPER, ELEVATION_STYLES.lvl4]} />,
      'lvl4 of shadowsTop': <View style={[PAPER, shadowsTop.lvl4]} />,
    },
    colors: Object.fromEntries(
      swatches(colors).map(([name, backgroundColor]) => [
        name,
        <View
          key={name}
          style={{
            width: 84,
            height: 44,
            borderRadius: 5,
            borderWidth: 1,
            borderColor: BORDER_COLOR,
            backgroundColor,
          }}
        />,
      ]),
    ),
  }),
};
