import { alpha } from '@meridane/core/design/colors';
import { getMoodNumber, hasMoodOnTips } from '@meridane/core/tips/moods';
import type { Mood, TipMoods, TipRecord } from '@meridane/core/tips/records';
import type { StyleProp, ViewStyle } from 'react-native';
import { useTranslation } from '../i18n/useTranslation';
import { MoodButton } from './MoodButton';
import { TIPS_MOOD_COLORS, TIPS_MOOD_ICONS, TIPS_MOOD_TEXTS } from './moods';

interface TipMoodButtonProps {
  readonly tip: TipRecord;
  readonly tipsUserMetrics: TipMoods | null;
  readonly onPress?: (mood: Mood) => void;
  readonly hideMoodNumber?: boolean;
  readonly style?: StyleProp<ViewStyle>;
}

function buttonFor(mood: Mood, iconSize: number) {
  const color = TIPS_MOOD_COLORS[mood];
  const iconStyle = { width: iconSize, height: iconSize };
  // biome-ignore lint/correctness/noComponentHookFactories: made once for each mood, when the module loads
  return function TipMoodButton({ tip, tipsUserMetrics, onPress, ...props }: TipMoodButtonProps) {
    const t = useTranslation();
    return (
      <MoodButton
        {...props}
        Icon={TIPS_MOOD_ICONS[mood]}
        iconStyle={iconStyle}
        text={t(TIPS_MOOD_TEXTS[mood])}
        textColor={color}
        rippleBackground={alpha(color, 0.25)}
        isActive={hasMoodOnTips(tipsUserMetrics, mood)}
        moodNbr={getMoodNumber(tip, tipsUserMetrics, mood)}
        onPress={() => onPress?.(mood)}
      />
    );
  };
}

export const LikeMoodButton = buttonFor('like', 32);
export const UsefulMoodButton = buttonFor('usefull', 36);
