import { canShowLoader } from '@meridane/core/common/loader';
import { isLargeScreen } from '@meridane/core/context/layout';
import { getTipsListSortByDate, hasFetchTips, isLoadingTips } from '@meridane/core/tips/selectors';
import { fetchTips } from '@meridane/core/tips/thunks';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { useRequestOnMount } from '../../../components/state/useRequest';
import { TIP_CARD_STRIDE, TipsHorizontalList } from '../../../components/tips/TipsHorizontalList';
import { TipsShowMoreCard } from '../../../components/tips/TipsShowMoreCard';
import { TipsSmallColumn } from '../../../components/tips/TipsSmallColumn';
import { goToViewTipsPage } from '../../../navigation/actions';
import { WidgetTitle } from './WidgetTitle';
import { PHONE_INSET, type WideWidgetProps, type WidgetProps } from './widget';

/** The newest video tips in a row. */
export function TipsHorizontalScrollWidget({ design, containerStyle, containerWidth }: WideWidgetProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  useRequestOnMount(fetchTips);
  const tips = useAppSelector(getTipsListSortByDate);
  const isLarge = useAppSelector(isLargeScreen);
  if (tips.length === 0) return null;

  const limit = isLarge ? 9 : 6;
  const showAll = () => dispatch(goToViewTipsPage());
  return (
    <View style={containerStyle}>
      <WidgetTitle
        title="Tips"
        barColor={design.mainColor}
        linkText={t('global-user:showMore')}
        onSeeAll={showAll}
        // Ends with the last card, too, where few tips leave the row half empty.
        style={{ maxWidth: TIP_CARD_STRIDE * Math.max(2, tips.length) - 2 * CARD_MARGIN }}
      />
      <TipsHorizontalList
        tips={tips.slice(0, limit)}
        design={design}
        // On a phone the cards scroll out to the window's edge, like the rows above them.
        containerStyle={[styles.cards, !isLarge && { marginRight: -PHONE_INSET * containerWidth }]}
        ListFooterComponent={
          tips.length > limit ? (
            <TipsShowMoreCard
              design={design}
              remainingItems={tips.length - limit}
              onPress={showAll}
              style={styles.more}
            />
          ) : null
        }
      />
    </View>
  );
}

/** The three newest video tips as lines. */
export function TipsSmallColumnWidget({ design, containerStyle }: WidgetProps) {
  const dispatch = useAppDispatch();
  const tips = useAppSelector(getTipsListSortByDate);
  const hasFetch = useAppSelector(hasFetchTips);
  const isLoading = useAppSelector(isLoadingTips);
  if (hasFetch && tips.length === 0) return null;
  return (
    <TipsSmallColumn
      tips={tips}
      isLoading={canShowLoader({ data: tips, hasFetch, isLoading })}
      mainColor={design.mainColor}
      onSeeAllPress={() => dispatch(goToViewTipsPage())}
      containerStyle={containerStyle}
    />
  );
}

const CARD_MARGIN = 6;

const styles = StyleSheet.create({
  cards: { marginVertical: -CARD_MARGIN },
  more: { width: 150, height: 200, margin: CARD_MARGIN },
});
