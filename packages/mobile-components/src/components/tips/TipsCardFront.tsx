import type { Design } from '@meridane/core/design/records';
import { getTipCoverImageUrl, getTipNbView, getTipTitle } from '@meridane/core/tips/display';
import { getTipsNumberOfMoods } from '@meridane/core/tips/moods';
import type { ActiveTipsRecord, TipMoods, TipRecord } from '@meridane/core/tips/records';
import { LinearGradient } from 'expo-linear-gradient';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { goToViewTip } from '../../navigation/actions';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { ELEVATION_STYLES } from '../elevation/elevation';
import { useTranslation } from '../i18n/useTranslation';
import { EyeIcon } from '../icons/icons';
import { CachedImage } from '../pictures/CachedImage';
import { useAppDispatch } from '../state/hooks';
import { ClampedText } from '../text/ClampedText';
import { Text } from '../text/Text';
import { TipsMoodsSummary } from './TipsMoodsSummary';
import { tipCover } from './tipCover';

interface TipsCardFrontProps {
  readonly tip: TipRecord;
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
  /** The learner's viewing of the tip. */
  readonly activeTips?: ActiveTipsRecord;
  readonly tipsUserMetrics: TipMoods | null;
  /** Without it, a press opens the tip. */
  readonly onPress?: (tip: TipRecord) => void;
  readonly onBottomBarPress?: () => void;
  readonly style?: StyleProp<ViewStyle>;
}

const SHADE = [
  'rgba(0,0,0,0)',
  'rgba(0,0,0,0)',
  'rgba(0,0,0,0)',
  'rgba(0,0,0,0.2)',
  'rgba(0,0,0,0.6)',
  'rgba(0,0,0,1)',
] as const;

/** A tip's cover and title over a bar with its moods and views. */
export function TipsCardFront({
  tip,
  design: { mainColor, mainColorText },
  activeTips,
  tipsUserMetrics,
  onPress,
  onBottomBarPress,
  style,
}: TipsCardFrontProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const count = getTipNbView(tip, !!activeTips);
  const moods = getTipsNumberOfMoods(tip, tipsUserMetrics);
  // Two buttons beside each other: a screen reader can't reach one that lies inside another.
  return (
    <View style={[styles.card, style]}>
      <OpacityTouchable
        onPress={() => (onPress ? onPress(tip) : dispatch(goToViewTip(tip.cid)))}
        style={styles.top}
      >
        <CachedImage {...tipCover(getTipCoverImageUrl(tip))} style={styles.cover} />
        <LinearGradient colors={SHADE} style={StyleSheet.absoluteFill} />
        <ClampedText numberOfLines={3} lineHeight={17} style={[styles.title, { color: mainColorText }]}>
          {getTipTitle(tip)}
        </ClampedText>
      </OpacityTouchable>
      <OpacityTouchable
        accessibilityLabel={`${t('global-user:tips.rateTips')} ${moods ? `${moods}, ` : ''}${t('global-user:viewsWithCount', { count })}`}
        onPress={onBottomBarPress}
        style={styles.bar}
      >
        <View style={styles.group}>
          <TipsMoodsSummary tip={tip} tipsUserMetrics={tipsUserMetrics} />
        </View>
        <View style={styles.group}>
          {/* The blank keeps the two figures apart for voice control, which goes by the visible text. */}
          <Text style={styles.views}> {count}</Text>
          <EyeIcon fill={mainColor} style={styles.eye} />
        </View>
      </OpacityTouchable>
    </View>
  );
}

const RADIUS = 5;

const styles = StyleSheet.create({
  card: { flex: 1, borderRadius: RADIUS, backgroundColor: 'white', ...ELEVATION_STYLES.lvl3 },
  top: {
    flex: 1,
    justifyContent: 'flex-end',
    borderTopLeftRadius: RADIUS,
    borderTopRightRadius: RADIUS,
    overflow: 'hidden',
    backgroundColor: '#C9C9C9',
  },
  cover: { ...StyleSheet.absoluteFill, backgroundColor: '#F6F6F6' },
  title: {
    marginBottom: 6,
    paddingHorizontal: 8,
    fontSize: 14,
    fontWeight: 'bold',
    letterSpacing: -0.4,
  },
  bar: {
    height: 30,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomLeftRadius: RADIUS,
    borderBottomRightRadius: RADIUS,
    backgroundColor: 'white',
  },
  group: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 10 },
  views: { fontSize: 13, fontWeight: 'bold', color: '#4e4e4e' },
  eye: { width: 16, height: 16, marginLeft: 4 },
});
