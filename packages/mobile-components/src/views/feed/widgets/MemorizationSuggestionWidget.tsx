import { StyleSheet, View } from 'react-native';
import Svg, { Circle, G, Line } from 'react-native-svg';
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

const KNOT_COUNT = 22;

/** On an uneven ellipse, in per cent of the body's width and of its height, of which they take four fifths. */
const KNOTS = Array.from({ length: KNOT_COUNT }, (_, index) => {
  const angle = (2 * Math.PI * index) / KNOT_COUNT;
  const reach = [1, 0.72, 0.9, 0.6, 0.96][index % 5];
  return {
    x: `${50 + 48 * reach * Math.cos(angle)}%`,
    y: `${50 + 40 * reach * Math.sin(angle)}%`,
    radius: 3 + ((index * 3) % 5),
  };
});

/** A net of thoughts behind the button. */
const Pattern = ({ color }: { readonly color: string }) => (
  <View style={StyleSheet.absoluteFill}>
    <Svg width="100%" height="100%">
      {KNOTS.map(({ x, y, radius }, index) => (
        <G key={x + y} fill={color} stroke={color}>
          {[1, 3].map((step) => {
            const other = KNOTS[(index + step) % KNOT_COUNT];
            return <Line key={step} x1={x} y1={y} x2={other.x} y2={other.y} opacity={0.25} />;
          })}
          <Circle cx={x} cy={y} r={radius} opacity={radius / 10} />
        </G>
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
