import { type Collection, valuesOf } from '@meridane/core/common/collection';
import type { BadgeRuleRecord } from '@meridane/core/users/badgeRecords';
import { getCustomBadges, isBadgeActive } from '@meridane/core/users/badges';
import { memo, useState } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { BadgeImage } from '../../../components/badges/BadgeImage';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { BadgeDetailModal, type ShownBadge } from './BadgeDetailModal';
import { CardRow, PICTURE_SIZE, type RowOptions, rowStyles } from './CardRow';

interface BadgeListProps extends RowOptions<BadgeRuleRecord>, Pick<ShownBadge, 'design'> {
  readonly badges: Collection<BadgeRuleRecord>;
}

/** The cards stay mounted when a badge is granted or marked as read: an open detail stays open. */
export function BadgeList({ badges, design, ...row }: BadgeListProps) {
  const granted = useAppSelector(getCustomBadges);
  return (
    <CardRow
      {...row}
      items={valuesOf(badges)}
      keyOf={({ _id }) => _id}
      renderCard={(rule) => (
        <BadgeCard badge={rule} isActive={isBadgeActive(granted, rule)} design={design} />
      )}
    />
  );
}

const BadgeCard = memo(function BadgeCard({
  style,
  ...shown
}: ShownBadge & { readonly style?: StyleProp<ViewStyle> }) {
  const t = useTranslation();
  const [isOpen, setOpen] = useState(false);
  const { name = '' } = shown.badge;
  return (
    <>
      <OpacityTouchable
        testID="progression.badge"
        onPress={() => setOpen(true)}
        style={[rowStyles.card, style]}
      >
        <BadgeImage {...shown} size={PICTURE_SIZE} />
        <Text
          // The eye tells this by the colour.
          accessibilityLabel={shown.isActive ? name : `${name}, ${t('global-user:progress.notEarned')}`}
          numberOfLines={1}
          style={styles.name}
        >
          {name}
        </Text>
      </OpacityTouchable>
      {isOpen && <BadgeDetailModal {...shown} onClose={() => setOpen(false)} />}
    </>
  );
});

const styles = StyleSheet.create({
  name: { marginTop: 8, fontSize: 14, fontWeight: 'bold', textAlign: 'center', color: TEXT_COLOR },
});
