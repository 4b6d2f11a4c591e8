/*
 * Draws one category as a title line above a sideways list of its first tips. The number of tips
 * left over decides whether there is a way to the rest, which is offered twice: as a link beside
 * the title and as a card after the last tip. Both call onMorePress with the category's id.
 */
import type { Design } from '@meridane/core/design/records';
import type { TipsOfCategory } from '@meridane/core/tips/lists';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { Text } from '../../../components/text/Text';
import { TIP_CARD_STRIDE, TipsHorizontalList } from '../../../components/tips/TipsHorizontalList';
import { TipsShowMoreCard } from '../../../components/tips/TipsShowMoreCard';

interface TipsCategoryRowProps {
  readonly group: TipsOfCategory;
  readonly design: Design;
  readonly maxTips: number;
  readonly isLarge: boolean;
  readonly onMorePress: (categoryId: string) => void;
}

/**
 * The row is given exactly this height, whatever it holds, so a list of rows can work out
 * positions from it.
 */
export const CATEGORY_ROW_HEIGHT = 260;

/**
 * Lets the list place a card without measuring it: the card at index 3 starts at three strides.
 * This holds only as long as all cards take up the same width.
 */
const placeCard = (_: unknown, index: number) => ({
  index,
  length: TIP_CARD_STRIDE,
  offset: index * TIP_CARD_STRIDE,
});

/** The first tips of a category, and the way to all of them when there are more. */
export const TipsCategoryRow = memo(function TipsCategoryRow({
  group: { categoryId, categoryName, list },
  design,
  maxTips,
  isLarge,
  onMorePress,
}: TipsCategoryRowProps) {
  const t = useTranslation();
  // An empty name falls back as well, not only a missing one.
  const name = categoryName || t('global-user:other');
  // Of 12 tips with a limit of 8, 4 remain, and the last card is given that number. With 5 tips
  // this is -3: all are shown, and both ways to more disappear, as they do at exactly 0.
  const remaining = list.length - maxTips;
  const showAll = () => onMorePress(categoryId);
  const margins = { paddingHorizontal: isLarge ? 32 : 16 };
  return (
    <View style={styles.row}>
      <View style={[styles.titleLine, margins]}>
        <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
          {name}
        </Text>
        {remaining > 0 && (
          <OpacityTouchable
            accessibilityLabel={`${t('global-user:showMore')}, ${name}`}
            onPress={showAll}
            hitSlop={12}
          >
            <Text style={[styles.link, { color: design.mainColor }]}>{t('global-user:showMore')}</Text>
          </OpacityTouchable>
        )}
      </View>
      <TipsHorizontalList
        tips={list.slice(0, maxTips)}
        design={design}
        // What is in sight comes first.
        initialNumToRender={isLarge ? 7 : 3}
        windowSize={2}
        getItemLayout={placeCard}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ paddingLeft: margins.paddingHorizontal }}
        ListFooterComponent={
          remaining > 0 ? (
            <TipsShowMoreCard
              design={design}
              remainingItems={remaining}
              categoryName={name}
              onPress={showAll}
              style={styles.more}
            />
          ) : null
        }
      />
    </View>
  );
});

const styles = StyleSheet.create({
  row: { height: CATEGORY_ROW_HEIGHT },
  titleLine: { height: 30, flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { flex: 1, fontSize: 15, fontWeight: 'bold', color: TEXT_COLOR },
  link: { fontSize: 14, fontWeight: 'bold' },
  more: { width: 150, height: 200, margin: 6 },
});
