import { Circle, G, Path, Rect, Svg } from 'react-native-svg';

/** A card with a question, between cards that come round again. */
export const MemorizeDrawing = ({ fill }: { readonly fill: string }) => (
  <Svg viewBox="0 0 180 120" width={180} height={120}>
    <G fill="none" stroke={fill} strokeWidth={4} strokeLinecap="round" strokeLinejoin="round">
      <Path d="M54 24 28 31a6 6 0 0 0-4 7l15 58a6 6 0 0 0 7 4l8-2" opacity={0.6} />
      <Path d="m126 24 26 7a6 6 0 0 1 4 7l-15 58a6 6 0 0 1-7 4l-8-2" opacity={0.6} />
      <Rect x={60} y={12} width={60} height={92} rx={8} fill={fill} fillOpacity={0.18} />
      <Path d="M78 47a12 12 0 1 1 18 10.4c-4 2.4-6 4.6-6 9.6" strokeWidth={6} />
    </G>
    <Circle cx={90} cy={80} r={4} fill={fill} />
  </Svg>
);
