import { Path, Rect, Svg } from 'react-native-svg';

/** A letter on its way; its outline shows it on a ground of its own colour too. */
export const SentMail = () => (
  <Svg width={130} height={100} viewBox="0 0 130 100" fill="none" stroke="white" strokeLinecap="round">
    <Path d="M8 34h16M2 50h22M8 66h16" strokeWidth={4} />
    <Rect x={36} y={18} width={88} height={64} rx={8} fill="#F4B02C" strokeWidth={4} />
    <Path d="M42 26l38 30 38-30" strokeWidth={4} strokeLinejoin="round" />
  </Svg>
);
