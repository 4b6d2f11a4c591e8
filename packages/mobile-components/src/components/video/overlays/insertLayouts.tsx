import { StyleSheet, View } from 'react-native';
import { OverlayFrame, type OverlayProps, OverlayText } from './parts';

// Texts that take the whole of a still picture.

const InsertText = ({ of, color }: { readonly of: OverlayProps; readonly color: string }) => (
  <View>
    <OverlayText
      of={of}
      color={color}
      placeholderColor={color}
      fontSize={24}
      lineHeight={32}
      maxLength={220}
    />
  </View>
);

export function FullShadowInsert(props: OverlayProps) {
  const { color = 'black', textColor = 'white' } = props;
  return (
    <OverlayFrame of={props} style={[styles.whole, styles.shaded]}>
      <View style={[styles.shade, { backgroundColor: color }]} />
      <InsertText of={props} color={textColor} />
    </OverlayFrame>
  );
}

export const WhiteTransparentBoxInsert = (props: OverlayProps) => (
  <OverlayFrame of={props} style={[styles.whole, styles.aroundBox]}>
    <View style={styles.whiteBox}>
      <InsertText of={props} color="black" />
    </View>
  </OverlayFrame>
);

export function FullPrimaryColorBoxInsert(props: OverlayProps) {
  const { mainColor, mainColorText } = props.design;
  return (
    <OverlayFrame
      of={props}
      style={[styles.whole, styles.framed, { borderColor: mainColor, backgroundColor: mainColorText }]}
    >
      <InsertText of={props} color={mainColor} />
    </OverlayFrame>
  );
}

const styles = StyleSheet.create({
  whole: { ...StyleSheet.absoluteFill, justifyContent: 'center' },
  shaded: { padding: '8%' },
  shade: { ...StyleSheet.absoluteFill, opacity: 0.65 },
  aroundBox: { padding: '4.5%' },
  whiteBox: {
    flex: 1,
    justifyContent: 'center',
    padding: '3.5%',
    borderWidth: 12,
    borderColor: 'white',
    backgroundColor: 'rgba(255, 255, 255, 0.85)',
  },
  framed: { padding: '6%', borderWidth: 16 },
});
