/*
 * Draws a hexagon over two ribbon tails with a letter in the middle. The shapes scale through the
 * view box, but the letter is a separate text laid over them, so its font size is worked out from
 * `size` as well.
 */
import { upperCase } from '@meridane/core/i18n/letterCase';
import { StyleSheet, View } from 'react-native';
import { Circle, Path, Svg } from 'react-native-svg';
import { useDesign } from '../design/useDesign';
import { Text } from '../text/Text';

interface CategoryBadgeDrawingProps {
  /** Its first letter stands on the badge. */
  readonly name?: string | null;
  readonly size: number;
}

/** The badge of a category, in the organisation's colours. */
export function CategoryBadgeDrawing({ name, size }: CategoryBadgeDrawingProps) {
  const { mainColor, mainColorText, secondaryColor } = useDesign();
  // Taking a string apart goes by whole code points, so a surrogate pair isn't cut in half. "
  // art" gives "a"; a missing or blank name gives an empty letter.
  const [initial = ''] = name?.trim() ?? '';
  return (
    <View aria-hidden style={{ width: size, height: size }}>
      <Svg viewBox="0 0 100 100" width={size} height={size}>
        <Path d="M32 62 18 90l14-2 8 11 10-26 10 26 8-11 14 2-14-28z" fill={secondaryColor} />
        <Path
          d="M50 6 80 23.5v35L50 76 20 58.5v-35z"
          fill={mainColor}
          stroke={mainColor}
          strokeWidth={10}
          strokeLinejoin="round"
        />
        <Circle cx={50} cy={41} r={25} fill="none" stroke={mainColorText} strokeWidth={2} opacity={0.6} />
      </Svg>
      <View style={styles.face}>
        <Text style={[styles.initial, { fontSize: size * 0.3, color: mainColorText }]}>
          {upperCase(initial)}
        </Text>
      </View>
    </View>
  );
}

/**
 * The face ends 18 % above the bottom, so its middle lies at 41 % of the height, where the circle
 * has its centre (`cy` 41 of 100).
 */
const styles = StyleSheet.create({
  face: { ...StyleSheet.absoluteFill, bottom: '18%', alignItems: 'center', justifyContent: 'center' },
  initial: { fontWeight: 'bold' },
});
