import { getActiveTips } from '@meridane/core/tips/activeTips';
import { getTipCoverImageUrl, getTipNbView, getTipTitle } from '@meridane/core/tips/display';
import { getMoodNumber, getTipsMostUsedMoodType } from '@meridane/core/tips/moods';
import type { Mood, TipRecord } from '@meridane/core/tips/records';
import { getTipsUserMetrics } from '@meridane/core/tips/selectors';
import { memo, useEffect } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { goToViewTip } from '../../navigation/actions';
import { hasNativeDriver } from '../animation/driver';
import { useAnimationValue } from '../animation/instanceValues';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { EMPTY_COLOR, TEXT_COLOR } from '../design/colors';
import { ELEVATION_STYLES } from '../elevation/elevation';
import { useTranslation } from '../i18n/useTranslation';
import { CheckIcon } from '../icons/icons';
import { CachedImage } from '../pictures/CachedImage';
import { useAppDispatch, useAppSelector } from '../state/hooks';
import { ClampedText } from '../text/ClampedText';
import { Text } from '../text/Text';
import { TIPS_MOOD_COLORS, TIPS_MOOD_ICONS, TIPS_MOOD_TEXTS } from './moods';
import { tipCover } from './tipCover';
import { lineStyles } from './tipLine';

interface TipsViewLineItemProps {
  readonly tip: TipRecord;
  /** Without it, a press opens the tip. */
  readonly onPress?: (tip: TipRecord) => void;
  readonly onLongPress?: (tip: TipRecord) => void;
  /** The line can be selected. */
  readonly isInEditMode?: boolean;
  readonly isSelected?: boolean;
  readonly showMetrics?: boolean;
  /** In place of the tip's own title. */
  readonly title?: string;
  /** A file on this device, for a tip that has no cover on the server. */
  readonly ownCover?: string;
  /** What there is to say of it, under the title. */
  readonly note?: { readonly text: string; readonly color: string };
  readonly style?: StyleProp<ViewStyle>;
}

const SELECTED = '#11A4DA';

/** Shrinks a selected line a little. */
function useSelectionScale(isSelected: boolean) {
  const scale = useAnimationValue(1);
  useEffect(() => {
    const toValue = isSelected ? 0.96 : 1;
    Animated.spring(scale, { toValue, friction: 3, tension: 40, useNativeDriver: hasNativeDriver }).start();
  }, [scale, isSelected]);
  return { transform: [{ scale }] };
}

/** A tip as a line of a list. */
export const TipsViewLineItem = memo(function TipsViewLineItem({
  tip,
  onPress,
  onLongPress,
  isInEditMode = false,
  isSelected = false,
  showMetrics = true,
  title = getTipTitle(tip),
  ownCover,
  note,
  style,
}: TipsViewLineItemProps) {
  const dispatch = useAppDispatch();
  const scale = useSelectionScale(isInEditMode && isSelected);
  return (
    <Animated.View style={[style, scale]}>
      <OpacityTouchable
        {...(isInEditMode && { accessibilityRole: 'checkbox', 'aria-checked': isSelected })}
        onPress={() => (onPress ? onPress(tip) : dispatch(goToViewTip(tip.cid)))}
        onLongPress={onLongPress && (() => onLongPress(tip))}
      >
        <View style={lineStyles.line}>
          <View style={styles.words}>
            <ClampedText numberOfLines={note ? 1 : 2} lineHeight={15.5} style={styles.title}>
              {title}
            </ClampedText>
            {note && (
              <Text numberOfLines={2} style={[styles.note, { color: note.color }]}>
                {note.text}
              </Text>
            )}
          </View>
          {isInEditMode ? (
            <View style={[styles.ring, isSelected && styles.selected]}>
              {isSelected && <CheckIcon fill={SELECTED} style={styles.check} />}
            </View>
          ) : (
            showMetrics && <TipMetrics tip={tip} />
          )}
          <View style={[lineStyles.thumbnail, styles.raised]}>
            <CachedImage
              {...tipCover(getTipCoverImageUrl(tip, 'original', true))}
              {...(ownCover && { url: ownCover, fallsBack: true })}
              style={styles.cover}
            />
          </View>
        </View>
      </OpacityTouchable>
    </Animated.View>
  );
});

function TipMetrics({ tip }: Pick<TipsViewLineItemProps, 'tip'>) {
  const t = useTranslation();
  const activeTips = useAppSelector((state) => getActiveTips(state, tip._id));
  const tipsUserMetrics = useAppSelector((state) => getTipsUserMetrics(state, tip._id));
  const mood = getTipsMostUsedMoodType(tip, tipsUserMetrics);
  const count = getTipNbView(tip, !!activeTips);
  return (
    <View style={styles.metrics}>
      {mood && <MoodCount mood={mood} count={getMoodNumber(tip, tipsUserMetrics, mood)} />}
      <Text style={styles.figure}>+{t('global-user:viewsWithCount', { count })}</Text>
    </View>
  );
}

function MoodCount({ mood, count }: { readonly mood: Mood; readonly count: number }) {
  const t = useTranslation();
  const color = TIPS_MOOD_COLORS[mood];
  const Icon = TIPS_MOOD_ICONS[mood];
  return (
    <View
      accessibilityRole="image"
      accessibilityLabel={`${count} ${t(TIPS_MOOD_TEXTS[mood])}`}
      style={styles.mood}
    >
      <Text style={[styles.figure, { color }]}>{count}</Text>
      <Icon fill={color} fillSecondary={color} style={styles.moodIcon} />
    </View>
  );
}

const styles = StyleSheet.create({
  words: { flex: 1, gap: 2 },
  title: { fontSize: 14, color: TEXT_COLOR },
  note: { fontSize: 12, fontWeight: '700' },
  raised: { backgroundColor: EMPTY_COLOR, ...ELEVATION_STYLES.lvl1 },
  cover: { width: '100%', height: '100%', borderRadius: 5 },
  metrics: { alignItems: 'flex-end', marginLeft: 12 },
  mood: { flexDirection: 'row', alignItems: 'center', marginBottom: 8 },
  moodIcon: { width: 12.5, height: 12.5, marginLeft: 3 },
  figure: { fontSize: 10, color: TEXT_COLOR },
  ring: {
    width: 28,
    height: 28,
    marginLeft: 12,
    borderRadius: 14,
    borderWidth: 1.5,
    borderColor: '#C8C8C8',
    alignItems: 'center',
    justifyContent: 'center',
  },
  selected: { borderColor: SELECTED },
  check: { width: 19, height: 19 },
});
