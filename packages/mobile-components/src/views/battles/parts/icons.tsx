import Flag from 'lucide-react-native/icons/flag';
import Handshake from 'lucide-react-native/icons/handshake';
import Hourglass from 'lucide-react-native/icons/hourglass';
import ThumbsDown from 'lucide-react-native/icons/thumbs-down';
import Trophy from 'lucide-react-native/icons/trophy';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Circle, Path, Polygon, Svg } from 'react-native-svg';
import { type IconProps, sizeOf } from '../../../components/icons/iconProps';
import { lineIcon } from '../../../components/icons/lineIcon';

export const VictoryIcon = lineIcon(Trophy);
export const DefeatIcon = lineIcon(ThumbsDown);
export const DrawIcon = lineIcon(Handshake);
export const ConcludedIcon = lineIcon(Flag);
export const WaitingIcon = lineIcon(Hourglass);

export const PlayCircleIcon = ({ fill = '#6B6764', style }: IconProps) => (
  <Svg viewBox="0 0 250 250" style={style} {...sizeOf(style)}>
    <Circle cx={125} cy={125} r={125} fill={fill} />
    <Polygon points="97.833,173.555 97.833,76.445 176.834,125" fill="white" />
  </Svg>
);

export const QuestionMarkIcon = ({ fill = '#F8485E', style }: IconProps) => (
  <Svg viewBox="0 0 250 250" style={style} {...sizeOf(style)}>
    <Circle cx={125} cy={125} r={122.333} fill={fill} />
    <Path
      d="M90 94c2-44 70-44 70-2 0 28-35 28-35 56"
      fill="none"
      stroke="white"
      strokeWidth={20}
      strokeLinecap="round"
    />
    <Circle cx={125} cy={184} r={13} fill="white" />
  </Svg>
);

interface TrianglePanelProps {
  readonly fill: string;
  readonly style?: StyleProp<ViewStyle>;
}

/** The lower right half of whatever room it is given. */
export const TrianglePanel = ({ fill, style }: TrianglePanelProps) => (
  <View style={[styles.overlap, style]}>
    <Svg viewBox="0 0 250 250" preserveAspectRatio="none" width="100%" height="100%" style={styles.all}>
      <Polygon points="0,250 250,250 250,0" fill={fill} />
    </Svg>
  </View>
);

const styles = StyleSheet.create({
  /** No line of the ground shows between it and what follows. */
  overlap: { marginBottom: -1 },
  all: { position: 'absolute' },
});
