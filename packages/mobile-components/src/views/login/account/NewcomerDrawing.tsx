import { Circle, Path, Svg } from 'react-native-svg';

/** Somebody who joins the others. */
export const NewcomerDrawing = () => (
  <Svg width="100%" height="100%" viewBox="0 0 300 150" fill="white">
    <Circle cx={82} cy={72} r={17} opacity={0.45} />
    <Path d="M48 126a34 30 0 0 1 68 0Z" opacity={0.45} />
    <Circle cx={218} cy={72} r={17} opacity={0.45} />
    <Path d="M184 126a34 30 0 0 1 68 0Z" opacity={0.45} />
    <Circle cx={150} cy={56} r={24} />
    <Path d="M102 126a48 42 0 0 1 96 0Z" />
    <Circle cx={190} cy={104} r={17} fill="#F4B02C" />
    <Path d="M190 96v16M182 104h16" stroke="white" strokeWidth={4} strokeLinecap="round" />
  </Svg>
);
