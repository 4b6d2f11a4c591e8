import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { MemorizeIcon } from '../../../components/icons/icons';
import { useAppDispatch } from '../../../components/state/hooks';
import { goToMemorize } from '../../../navigation/practiceActions';
import { type FeedWidgetProps, WidgetCard } from './WidgetCard';

export function MemorizationSuggestionWidget(props: FeedWidgetProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { mainColor } = props.design;
  return (
    <WidgetCard {...props} heading="auto-memorization-suggestion">
      <View style={styles.body}>
        <Pattern color={mainColor} />
        <ActionButton
          Icon={MemorizeIcon}
          text={t('global-user:memorize.title')}
          textColor={mainColor}
          onPress={() => dispatch(goToMemorize())}
          iconStyle={props.isLarge ? styles.largeIcon : styles.icon}
          textStyle={styles.text}
          btnStyle={styles.button}
        />
      </View>
    </WidgetCard>
  );
}

/** Place and radius of each knot. */
const KNOTS = [
  [14, 150, 5],
  [52, 96, 8],
  [96, 138, 4],
  [128, 88, 5],
  [196, 102, 7],
  [262, 84, 4],
  [306, 126, 6],
  [356, 92, 8],
  [388, 158, 4],
  [344, 214, 6],
  [286, 234, 8],
  [214, 220, 4],
  [142, 236, 6],
  [92, 196, 7],
  [40, 222, 4],
] as const;
const THREADS = `M${KNOTS.map(([x, y]) => `${x} ${y}`).join('L')}zM14 150l78 46 4-58 100-36 110 24 38 88M142 236l54-134 90 132`;

/** A net of thoughts behind the button. */
const Pattern = ({ color }: { readonly color: string }) => (
  <View style={StyleSheet.absoluteFill}>
    <Svg width="100%" height="100%" viewBox="0 70 400 180">
      <Path d={THREADS} fill="none" stroke={color} strokeWidth={1.5} opacity={0.25} />
      {KNOTS.map(([x, y, radius]) => (
        <Circle key={x} cx={x} cy={y} r={radius} fill={color} opacity={radius / 12} />
      ))}
    </Svg>
  </View>
);

const styles = StyleSheet.create({
  body: { alignItems: 'center', paddingVertical: 50 },
  button: { height: 70, maxWidth: '100%', paddingHorizontal: 30, borderRadius: 35, ...ELEVATION_STYLES.lvl6 },
  icon: { width: 40, height: 40 },
  largeIcon: { width: 50, height: 50 },
  text: { fontSize: 20, fontWeight: 'bold' },
});
