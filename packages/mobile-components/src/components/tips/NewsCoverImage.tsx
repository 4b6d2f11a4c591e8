import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Circle, Path, Rect, Svg } from 'react-native-svg';
import { useDesign } from '../design/useDesign';
import { CachedImage } from '../pictures/CachedImage';

interface NewsCoverImageProps {
  readonly imageUrl: string | null | undefined;
  readonly style?: StyleProp<ViewStyle>;
}

/** The picture of an information tip, filling its parent; a newspaper where there is none to be had. */
export const NewsCoverImage = ({ imageUrl, style }: NewsCoverImageProps) => (
  <CachedImage url={imageUrl} substitute={<Newspaper />} style={[styles.cover, style]} />
);

function Newspaper() {
  const { mainColor } = useDesign();
  return (
    <View aria-hidden style={styles.drawing}>
      <Svg width="75%" height="75%" viewBox="0 0 120 90">
        <Rect x={8} y={24} width={30} height={60} rx={7} fill={mainColor} opacity={0.45} />
        <Path d="M28 6h78a6 6 0 0 1 6 6v65a7 7 0 0 1-7 7H15a7 7 0 0 0 7-7V12a6 6 0 0 1 6-6z" fill="white" />
        <Rect x={32} y={16} width={70} height={9} rx={3} fill={mainColor} />
        <Rect x={32} y={33} width={32} height={27} rx={3} fill={mainColor} opacity={0.25} />
        <Circle cx={56} cy={41} r={3.5} fill="white" />
        <Path d="M34 58l9-13 7 9 4-4 8 8z" fill={mainColor} />
        <Path
          d="M72 36h28M72 46h28M72 56h20M34 68h66M34 76h44"
          stroke="#c7d0d6"
          strokeWidth={3.5}
          strokeLinecap="round"
        />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  cover: { width: '100%', height: '100%' },
  drawing: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
