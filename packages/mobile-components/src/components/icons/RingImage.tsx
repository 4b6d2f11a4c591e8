import { G, Path, Svg } from 'react-native-svg';
import { type IconProps, sizeOf } from './iconProps';

const ROPES = [41, 50];

/** The boxing ring that stands for battles. It has its own colours, which hold on light and on dark. */
export const RingImage = ({ style }: Pick<IconProps, 'style'>) => (
  <Svg viewBox="0 0 100 100" style={style} {...sizeOf(style)}>
    <Path d="M4 60l46 23v13L4 73Z" fill="#3f6fb5" />
    <Path d="M96 60L50 83v13l46-23Z" fill="#2f5590" />
    <Path d="M50 37l46 23-46 23L4 60Z" fill="#cfe0f5" />
    <Path d="M50 51l18 9-18 9-18-9Z" fill="white" />
    <G fill="none" strokeLinecap="round" strokeLinejoin="round">
      <Path d="M50 14v26" stroke="#8795a5" strokeWidth={6} />
      {ROPES.map((y) => (
        <Path key={y} d={`M50 ${y - 22}l40 20-40 20-40-20Z`} stroke="#ea4650" strokeWidth={3} />
      ))}
      <Path d="M10 34v26M90 34v26M50 54v25" stroke="#5b6b7d" strokeWidth={6} />
    </G>
  </Svg>
);
