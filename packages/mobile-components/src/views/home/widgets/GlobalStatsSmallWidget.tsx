/*
 * Requests a few overall figures and shows them as lines of icon, number and label in a shared
 * box. While the answer is awaited, each line has a skeleton in its place. Once the wait is over,
 * whether by data or by failure, the widget shows what the store holds, and vanishes if that is
 * nothing.
 */
import {
  getGlobalStatsSmallWidgetData,
  isGlobalStatsSmallWidgetLoading,
} from '@meridane/core/widgets/selectors';
import { refreshGlobalStatsSmallWidgetData } from '@meridane/core/widgets/thunks';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Skeleton } from '../../../components/cards/Skeleton';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useRequestUntilAnswered } from '../../../components/errors/useRequestUntilAnswered';
import { useTranslation } from '../../../components/i18n/useTranslation';
import type { IconComponent } from '../../../components/icons/iconProps';
import { LessonsIcon, PeopleIcon, TipsIcon } from '../../../components/icons/icons';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { FiguresBox, type FiguresWidgetProps } from './FiguresBox';

/**
 * The lines from top to bottom. The field picks the figure from the data, the label completes a
 * translation key, and the size evens out icons whose drawings fill their squares differently. The
 * const assertion keeps the names as literal types, so they can serve as keys.
 */
const LINES = [
  { field: 'nbrOfConnectedUsers', label: 'connectedPeople', Icon: PeopleIcon, size: 33 },
  { field: 'nbrOfTips', label: 'availableTips', Icon: TipsIcon, size: 30 },
  { field: 'nbrOfLessons', label: 'availableCapsules', Icon: LessonsIcon, size: 25 },
] as const;

/** How many people, tips and lessons there are; a figure of 0 is left out. */
export function GlobalStatsSmallWidget(props: FiguresWidgetProps) {
  const t = useTranslation();
  const hasFailed = useRequestUntilAnswered(refreshGlobalStatsSmallWidgetData);
  // A failed request ends the loading here, whatever the store says; otherwise the skeletons could
  // stay for good.
  const isLoading = useAppSelector(isGlobalStatsSmallWidgetLoading) && !hasFailed;
  // Missing data becomes an empty object, so the check below and the lookups per line need no case
  // for it.
  const figures = useAppSelector(getGlobalStatsSmallWidgetData) ?? {};
  // During loading the box stays even without data, to hold the skeletons.
  if (!isLoading && Object.keys(figures).length === 0) return null;
  return (
    <FiguresBox {...props} title={t('global-user:widgets.globalStatsSmall.title')}>
      {LINES.map(({ field, label, Icon, size }) => {
        // The skeletons have the keys of the lines that follow them, one for each entry, so the
        // box has its full height from the start.
        if (isLoading) return <StatsLineItemLoader key={field} />;
        const count = figures[field];
        // A ternary and not a short &&: with a count of 0 that would hand the 0 itself to React
        // Native, which cannot draw bare text in a View.
        return count ? (
          <StatsLineItem
            key={field}
            number={count}
            label={t(`global-user:widgets.globalStatsSmall.labels.${label}`, { count })}
            color={props.design.mainColor}
            Icon={Icon}
            iconStyle={{ width: size, height: size }}
          />
        ) : null;
      })}
    </FiguresBox>
  );
}

interface StatsLineItemProps {
  readonly number: number;
  readonly label: string;
  readonly color: string;
  readonly Icon: IconComponent;
  /**
   * Gives the icon its width and height; the colour goes in separately as its fill.
   */
  readonly iconStyle: StyleProp<ViewStyle>;
}

/**
 * Marked accessible as a whole, so that a screen reader takes number and label as one item and
 * does not stop at each.
 */
const StatsLineItem = ({ number, label, color, Icon, iconStyle }: StatsLineItemProps) => (
  <View accessible style={styles.line}>
    <View style={styles.cell}>
      <Icon fill={color} style={iconStyle} />
    </View>
    <Text style={[styles.number, { color }]}>{number}</Text>
    <Text style={styles.label}>{label}</Text>
  </View>
);

/**
 * Uses the line and cell styles of the real line, so nothing moves when the figures arrive.
 */
const StatsLineItemLoader = () => (
  <View style={styles.line}>
    <View style={styles.cell}>
      <Skeleton style={styles.square} />
    </View>
    <Skeleton style={styles.bar} />
  </View>
);

/**
 * Three lines of 60 make the 180 that the box has as its least height. The cell of 45 less its
 * padding of 12 leaves 33, just the width of the largest icon, and centres the smaller ones; so
 * all numbers begin at the same edge.
 */
const styles = StyleSheet.create({
  line: { height: 60, flexDirection: 'row', alignItems: 'center' },
  cell: { width: 45, paddingRight: 12, alignItems: 'center' },
  number: { fontSize: 20, fontWeight: 'bold' },
  label: { flex: 1, fontSize: 11, textAlign: 'right', color: TEXT_COLOR },
  square: { width: 30, height: 30, borderRadius: 5 },
  bar: { flex: 1, height: 11, borderRadius: 5.5 },
});
