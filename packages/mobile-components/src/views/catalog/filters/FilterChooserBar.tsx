import { getNbFilters, hasSomeFilters } from '@meridane/core/filters/selectors';
import type { ComponentProps } from 'react';
import { useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { NumberBadge } from '../../../components/badges/NumberBadge';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { LAYERS } from '../../../components/design/layers';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { FilterIcon } from '../../../components/icons/icons';
import { useAppSelector } from '../../../components/state/hooks';
import type { ContentFiltersSheetProps } from '../ContentFiltersSheet';
import { ContentFiltersSheet, filtersLabel } from '../ContentFiltersSheet';

interface FilterChooserBarWithFilterKeyProps
  extends Pick<ContentFiltersSheetProps, 'filterKey' | 'design' | 'hideTypeFilter'> {
  /** Places the bar, and may move it. */
  readonly style?: ComponentProps<typeof Animated.View>['style'];
}

interface FilterChooserBarProps extends FilterChooserBarWithFilterKeyProps {
  readonly hasFilters: boolean;
  readonly nbFilters: number;
}

export const FILTER_BAR_HEIGHT = 56;

/** Floats over a list, with the button that opens the list's filters. */
export function FilterChooserBar({ style, hasFilters, nbFilters, ...sheet }: FilterChooserBarProps) {
  const t = useTranslation();
  const [isOpen, setOpen] = useState(false);
  const { mainColor, mainColorText } = sheet.design;
  return (
    <>
      <Animated.View style={[styles.bar, style]}>
        <View>
          <ActionButton
            text={t('global-user:filters')}
            accessibilityLabel={filtersLabel(t, nbFilters)}
            Icon={FilterIcon}
            bgColor={mainColor}
            textColor={mainColorText}
            btnStyle={styles.pill}
            onPress={() => setOpen(true)}
          />
          {hasFilters && (
            <View aria-hidden style={styles.corner}>
              <NumberBadge
                number={nbFilters}
                color={mainColorText}
                textColor={mainColor}
                style={styles.badge}
              />
            </View>
          )}
        </View>
      </Animated.View>
      {isOpen && <ContentFiltersSheet {...sheet} onClose={() => setOpen(false)} />}
    </>
  );
}

export function FilterChooserBarWithFilterKey(props: FilterChooserBarWithFilterKeyProps) {
  const hasFilters = useAppSelector((state) => hasSomeFilters(state, props.filterKey));
  const nbFilters = useAppSelector((state) => getNbFilters(state, props.filterKey));
  return <FilterChooserBar {...props} hasFilters={hasFilters} nbFilters={nbFilters} />;
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: FILTER_BAR_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
    zIndex: LAYERS.raised,
    pointerEvents: 'box-none',
  },
  pill: { height: 40, maxWidth: 240, borderRadius: 20, paddingHorizontal: 24, ...ELEVATION_STYLES.lvl3 },
  corner: { position: 'absolute', top: -5, right: -5, pointerEvents: 'none' },
  badge: { width: 20, height: 20, ...ELEVATION_STYLES.lvl4 },
});
