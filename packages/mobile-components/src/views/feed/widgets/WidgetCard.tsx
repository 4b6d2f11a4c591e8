import type { Design } from '@meridane/core/design/records';
import { getFormatedWidgetDateFromActions } from '@meridane/core/timeline/entries';
import type { TimelineFeedItem } from '@meridane/core/timeline/feed';
import type { FeedAction } from '@meridane/core/timeline/records';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { ElevatedCard } from '../../../components/cards/ElevatedCard';
import { colors, TEXT_COLOR } from '../../../components/design/colors';
import { useDateText } from '../../../components/i18n/useDateText';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { SectionTitle } from '../../../components/text/SectionTitle';
import { Text } from '../../../components/text/Text';

/** What every widget of the feed takes. One that has nothing to show draws nothing, not even its gap. */
export interface FeedWidgetProps {
  /** Newest first. */
  readonly actions: readonly FeedAction[];
  readonly item: TimelineFeedItem;
  readonly isLarge: boolean;
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
  /** The gap below it. */
  readonly style?: StyleProp<ViewStyle>;
}

/** Between a card's edge and its content. */
export const cardPadding = (isLarge: boolean): number => (isLarge ? 24 : 14);

/** The types of action whose card has a title and a subtitle. */
type Titled =
  | 'auto-ranking'
  | 'activity-capsule-published'
  | 'activity-tips-published'
  | 'auto-memorization-suggestion'
  | 'auto-recommanded-capsules'
  | 'activity-tips-news-published';

interface WidgetCardProps extends FeedWidgetProps {
  readonly heading?: Titled;
  readonly hidesDate?: boolean;
  /** Makes the whole card a button. */
  readonly onPress?: () => void;
  readonly children: ReactNode;
}

export function WidgetCard({
  heading,
  hidesDate = false,
  onPress,
  children,
  actions,
  item,
  isLarge,
  design,
  style,
}: WidgetCardProps) {
  const t = useTranslation();
  const date = useDateText(() => (hidesDate ? null : getFormatedWidgetDateFromActions(actions)));
  const padding = cardPadding(isLarge);
  const content = (
    <>
      {item.virtual && <BeingProcessedBanner />}
      {heading && (
        <SectionTitle
          title={t(`global-user:timelineWidgets.${heading}.title`)}
          subtitle={t(`global-user:timelineWidgets.${heading}.subtitle`)}
          additionalText={date ?? undefined}
          barColor={design.mainColor}
          titleColor={design.mainColor}
          containerStyle={styles.title}
        />
      )}
      {children}
    </>
  );
  return (
    <ElevatedCard
      testID="feed.entry"
      elevation={3}
      style={[styles.card, { marginHorizontal: isLarge ? 20 : 10, padding: onPress ? 0 : padding }, style]}
    >
      {onPress ? (
        <OpacityTouchable onPress={onPress} style={{ padding }}>
          {content}
        </OpacityTouchable>
      ) : (
        content
      )}
    </ElevatedCard>
  );
}

/** Over the user's own tip, until the server lists it. */
function BeingProcessedBanner() {
  const t = useTranslation();
  return (
    <View style={styles.band}>
      <Text style={styles.bandText}>
        {t('global-user:timelineWidgets.activity-tips-news-published.beingProcessed')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { width: 'auto' },
  title: { marginBottom: 14 },
  band: { marginBottom: 5, padding: 5, borderRadius: 5, backgroundColor: colors.energized },
  bandText: { fontSize: 13, fontWeight: 'bold', textAlign: 'center', color: TEXT_COLOR },
});
