import { alpha } from '@meridane/core/design/colors';
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { OverlayFrame, type OverlayProps, OverlayText } from './parts';

// Texts that leave most of the picture free. Insets are paddings, whose shares are of the video's width.

function Band({ of, edge }: { readonly of: OverlayProps; readonly edge: 'above' | 'below' }) {
  const { mainColor, mainColorText } = of.design;
  return (
    <OverlayFrame of={of} from={edge} style={[styles.band, styles[edge], { backgroundColor: mainColor }]}>
      <OverlayText of={of} color={mainColorText} fontSize={19} lineHeight={22} isUnderlined />
    </OverlayFrame>
  );
}

export const SimpleTopOverlay = (props: OverlayProps) => <Band of={props} edge="above" />;

export const SimpleBottomOverlay = (props: OverlayProps) => <Band of={props} edge="below" />;

export function LeftWithBoxOverlay(props: OverlayProps) {
  const { mainColor, secondaryColor, secondaryColorText } = props.design;
  return (
    <OverlayFrame of={props} from="left" style={styles.middle}>
      <View style={[styles.leftHalf, { backgroundColor: mainColor }]} />
      <View style={[styles.leftBox, { backgroundColor: secondaryColor }]}>
        <OverlayText of={props} color={secondaryColorText} fontSize={20} lineHeight={24} isUnderlined />
      </View>
    </OverlayFrame>
  );
}

export function GradientBottomOverlay(props: OverlayProps) {
  const { color = 'black', textColor = 'white' } = props;
  return (
    <OverlayFrame of={props} style={atBottom}>
      <LinearGradient
        colors={['transparent', alpha(color, 0.1), alpha(color, 0.4), color]}
        style={StyleSheet.absoluteFill}
      />
      <View>
        <OverlayText
          of={props}
          color={textColor}
          placeholderColor="white"
          fontSize={21}
          lineHeight={25}
          maxLength={220}
        />
      </View>
    </OverlayFrame>
  );
}

export function BoxWithBarsOverlay(props: OverlayProps) {
  const { mainColor, mainColorText } = props.design;
  const bar = <View style={[styles.bar, { backgroundColor: mainColor }]} />;
  return (
    <OverlayFrame of={props} from="below" style={styles.bars}>
      {bar}
      <View style={[styles.betweenBars, { backgroundColor: mainColorText }]}>
        <OverlayText
          of={props}
          color={mainColor}
          placeholderColor={mainColor}
          fontSize={19}
          lineHeight={23}
        />
      </View>
      {bar}
    </OverlayFrame>
  );
}

const styles = StyleSheet.create({
  band: { left: 0, right: 0, paddingVertical: '4%', paddingHorizontal: 8 },
  above: { top: 0 },
  below: { bottom: 0 },
  middle: { ...StyleSheet.absoluteFill, justifyContent: 'center' },
  leftHalf: { position: 'absolute', top: 0, bottom: 0, left: 0, width: '50%' },
  leftBox: { width: '55%', marginLeft: '10%', padding: 24 },
  atBottom: {
    ...StyleSheet.absoluteFill,
    justifyContent: 'flex-end',
    paddingHorizontal: '4%',
    paddingBottom: '6%',
  },
  bars: { left: 0, right: 0, bottom: 0, alignItems: 'center', paddingHorizontal: '4%', paddingBottom: '8%' },
  bar: { width: '28%', height: 7 },
  betweenBars: { minWidth: '95%', maxWidth: '100%', padding: 20 },
});

export const { atBottom } = styles;
