import { Circle, Path, Rect, Svg } from 'react-native-svg';

export const SuccessMedal = ({ size }: { readonly size: number }) => (
  <Svg viewBox="0 0 172 172" width={size} height={size}>
    <Circle cx={86} cy={86} r={86} fill="#7ED321" />
    <Circle cx={86} cy={86} r={72} fill="#417505" />
    <Path d="M62 3.4A86 86 0 0 1 86 0v58H74L62 46z" fill="#D6D5D5" />
    <Path d="M110 3.4A86 86 0 0 0 86 0v58h12l12-12z" fill="#9B9B9B" />
    <Rect x={79} y={0} width={14} height={58} fill="#4A4A4A" />
    <Rect x={72} y={54} width={28} height={16} rx={4} fill="#FFDE39" />
    <Circle cx={86} cy={104} r={40} fill="#FFDE39" />
    <Circle cx={86} cy={104} r={32} fill="#FEC632" />
    <Path d="M109 82a32 32 0 0 1-45 45z" fill="#F9A74E" />
    <Path d="m86 82 6.5 13.5 14.5 2-10.5 10.5 2.5 14.5-13-7-13 7 2.5-14.5L65 97.5l14.5-2z" fill="white" />
  </Svg>
);
