import type { TipRecord } from '@meridane/core/tips/records';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { createNumberArray } from '../cards/grid';
import { TEXT_COLOR } from '../design/colors';
import { useTranslation } from '../i18n/useTranslation';
import { SectionTitle } from '../text/SectionTitle';
import { Text } from '../text/Text';
import { TipsViewLineItem } from './TipsViewLineItem';
import { TipsViewLineItemLoader } from './TipsViewLineItemLoader';

interface TipsSmallColumnProps {
  readonly tips: readonly TipRecord[] | null | undefined;
  readonly isLoading?: boolean;
  readonly mainColor: string;
  readonly nbrOfItems?: number;
  readonly hideSeeAll?: boolean;
  readonly subtitle?: boolean;
  readonly onSeeAllPress?: () => void;
  readonly containerStyle?: StyleProp<ViewStyle>;
}

/** The first few tips of a list; nothing without tips. */
export function TipsSmallColumn({
  tips,
  isLoading = false,
  mainColor,
  nbrOfItems = 3,
  hideSeeAll = false,
  subtitle = false,
  onSeeAllPress,
  containerStyle,
}: TipsSmallColumnProps) {
  const t = useTranslation();
  if (!isLoading && !tips?.length) return null;
  const shown = tips?.slice(0, nbrOfItems) ?? [];
  const below = (index: number, count: number) => index < count - 1 && styles.spaced;
  return (
    <View style={containerStyle}>
      <View style={styles.top}>
        <SectionTitle
          title={t('global-user:widgets.tipsSmallColumn.title')}
          additionalText={subtitle ? t('global-user:widgets.tipsSmallColumn.subtitle') : undefined}
          barColor={mainColor}
          containerStyle={styles.title}
        />
        {!hideSeeAll && (
          <OpacityTouchable accessibilityRole="link" onPress={onSeeAllPress} hitSlop={TOUCH_MARGIN}>
            <Text style={styles.seeAll}>{t('global-user:seeAll')}</Text>
          </OpacityTouchable>
        )}
      </View>
      {isLoading
        ? createNumberArray(nbrOfItems).map((index) => (
            <TipsViewLineItemLoader key={index} containerStyle={below(index, nbrOfItems)} />
          ))
        : shown.map((tip, index) => (
            <TipsViewLineItem key={tip.cid} tip={tip} style={below(index, shown.length)} />
          ))}
    </View>
  );
}

/** The text is small, a finger is not. */
const TOUCH_MARGIN = 12;

const styles = StyleSheet.create({
  top: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: 12 },
  title: { flexShrink: 1 },
  seeAll: { fontSize: 10, color: TEXT_COLOR, textDecorationLine: 'underline' },
  spaced: { marginBottom: 8 },
});
