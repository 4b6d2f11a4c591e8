import type { Design } from '@meridane/core/design/records';
import { fetchAll } from '@meridane/core/sync/fetchAll';
import { getCategoryBadgeLevel } from '@meridane/core/users/badgeLevels';
import { type CategoryBadges, getMissingCategoryBadgesStatus } from '@meridane/core/users/badges';
import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CategoryBadgeDrawing } from '../../../components/badges/CategoryBadgeDrawing';
import { ElevatedCard } from '../../../components/cards/ElevatedCard';
import { INACTIVE_COLOR, TEXT_COLOR } from '../../../components/design/colors';
import { UnlessFailed } from '../../../components/errors/UnlessFailed';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { SvgFromXml } from '../../../components/icons/SvgFromXml';
import { ThinProgressBar } from '../../../components/progress/ThinProgressBar';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { CardRow, PICTURE_SIZE, ROW_MARGIN, type RowOptions, rowStyles } from './CardRow';

interface CategoryBadgeListProps extends RowOptions<CategoryBadges> {
  readonly badges: readonly CategoryBadges[];
  readonly design: Pick<Design, 'mainColor'>;
}

/** The learner's level in each category in which a lesson was passed. */
export function CategoryBadgeList({ badges, design, ...row }: CategoryBadgeListProps) {
  const t = useTranslation();
  const missing = useAppSelector(getMissingCategoryBadgesStatus);
  return (
    <CardRow
      {...row}
      items={badges}
      keyOf={({ categoryId }) => categoryId}
      renderCard={(entry) => <CategoryBadgeCard categoryBadge={entry} design={design} />}
      empty={
        <UnlessFailed status={missing} request={fetchAll}>
          <ElevatedCard elevation={3} style={styles.empty}>
            <Text style={styles.hint}>{t('global-user:menu-bar.badge.no-badges')}</Text>
          </ElevatedCard>
        </UnlessFailed>
      }
    />
  );
}

interface CategoryBadgeCardProps extends Pick<CategoryBadgeListProps, 'design'> {
  readonly categoryBadge: CategoryBadges;
  readonly style?: StyleProp<ViewStyle>;
}

const CategoryBadgeCard = memo(function CategoryBadgeCard({
  categoryBadge: { category, progress },
  design,
  style,
}: CategoryBadgeCardProps) {
  const t = useTranslation();
  const { text, percentage } = getCategoryBadgeLevel(progress);
  const xml = category.svgImage || category.svgIcon;
  return (
    <View accessible testID="progression.category" style={[rowStyles.card, style]}>
      {xml ? (
        <SvgFromXml xml={xml} style={styles.picture} />
      ) : (
        <CategoryBadgeDrawing name={category.name} size={PICTURE_SIZE} />
      )}
      <ThinProgressBar
        label={category.name}
        progress={percentage}
        barColor={design.mainColor}
        containerStyle={styles.bar}
      />
      <Text numberOfLines={1} style={[styles.name, { color: design.mainColor }]}>
        {category.name || '...'}
      </Text>
      <Text numberOfLines={1} style={styles.level}>
        {`${t('global-user:menu-bar.badge.level')} ${text}`}
      </Text>
    </View>
  );
});

const styles = StyleSheet.create({
  empty: { width: 'auto', marginHorizontal: ROW_MARGIN, marginVertical: 10, padding: 24 },
  hint: { fontSize: 14, lineHeight: 20, textAlign: 'center', color: TEXT_COLOR },
  picture: { width: PICTURE_SIZE, height: PICTURE_SIZE },
  bar: { width: 150, height: 10, backgroundColor: INACTIVE_COLOR },
  name: { fontSize: 12, fontWeight: 'bold', textAlign: 'center' },
  level: { fontSize: 12, color: TEXT_COLOR },
});
