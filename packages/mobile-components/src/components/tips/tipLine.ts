import { StyleSheet } from 'react-native';
import { ELEVATION_STYLES } from '../elevation/elevation';

const LINE_HEIGHT = 55;
const THUMBNAIL = 31;

/**
 * The box of a tip's line, with the thumbnail half over its left edge. The thumbnail lies in the line: Android would draw
 * the higher of two neighbours over the other.
 */
export const lineStyles = StyleSheet.create({
  line: {
    height: LINE_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    marginLeft: THUMBNAIL / 2,
    padding: 12,
    paddingLeft: 27.5,
    backgroundColor: 'white',
    ...ELEVATION_STYLES.lvl2,
  },
  thumbnail: {
    position: 'absolute',
    left: -THUMBNAIL / 2,
    top: (LINE_HEIGHT - THUMBNAIL) / 2,
    width: THUMBNAIL,
    height: THUMBNAIL,
    borderRadius: 5,
  },
});
