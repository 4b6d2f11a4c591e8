/*
 * Draws a trophy cup with a star, its handles and cup in the secondary colour and its base in the
 * main one.
 */
import { Path, Rect, Svg } from 'react-native-svg';
import { useDesign } from '../../../components/design/useDesign';

/**
 * The shapes use a 100 by 100 box, so size scales them all together, line widths included.
 */
export function TrophyDrawing({ size }: { readonly size: number }) {
  const { mainColor, secondaryColor } = useDesign();
  return (
    <Svg viewBox="0 0 100 100" width={size} height={size}>
      <Path
        d="M27 17H11c0 17 7 27 21 29M73 17h16c0 17-7 27-21 29"
        fill="none"
        stroke={secondaryColor}
        strokeWidth={6}
        strokeLinejoin="round"
      />
      <Path d="M25 6h50v28c0 14-8 23-19 26v12l8 8H36l8-8V60c-11-3-19-12-19-26z" fill={secondaryColor} />
      <Path d="m50 18 4.3 8.9 9.7 1.3-7 6.8 1.7 9.6L50 40l-8.7 4.6L43 35l-7-6.8 9.7-1.3z" fill="white" />
      <Rect x={27} y={80} width={46} height={14} rx={3} fill={mainColor} />
    </Svg>
  );
}
