import type { Design } from '@meridane/core/design/records';
import { selectChosenCategory } from '@meridane/core/filters/selectors';
import { lowerCase } from '@meridane/core/i18n/letterCase';
import type { FilterKey } from '@meridane/core/state/slices/appContextNatif';
import LayoutGrid from 'lucide-react-native/icons/layout-grid';
import { ScrollView, StyleSheet, View } from 'react-native';
import { FilterItem } from '../../../components/filters/FilterItem';
import type { FilterValue } from '../../../components/filters/filterOptions';
import { LESSON_SOCIAL_FILTERS_LIST } from '../../../components/filters/lessonFilterTables';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { lineIcon } from '../../../components/icons/lineIcon';
import { useAppSelector } from '../../../components/state/hooks';
import { SectionTitle } from '../../../components/text/SectionTitle';
import { useFilterSet } from '../filters/useFilterSet';

interface LessonDetailedCardListHeaderProps {
  readonly filterKey: FilterKey;
  readonly title?: string;
  readonly nbLessons: number;
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
}

const AllIcon = lineIcon(LayoutGrid);

/** What the list below holds, and the chips that sort it. */
export function LessonDetailedCardListHeader({
  filterKey,
  title,
  nbLessons,
  design,
}: LessonDetailedCardListHeaderProps) {
  const t = useTranslation();
  const { filters, setFilter } = useFilterSet(filterKey);
  const category = useAppSelector((state) => selectChosenCategory(state, filterKey));
  const sort = (value: FilterValue | null) => setFilter('social', value);
  // Also where a language takes the singular for other counts.
  const noun = t('global-user:lessons', { count: nbLessons === 1 ? 1 : 2 });
  return (
    <View>
      {!!title && (
        <SectionTitle
          title={title}
          titleEnd={category?.name}
          subtitle={nbLessons > 0 ? `${nbLessons} ${lowerCase(noun)}` : undefined}
          barColor={design.mainColor}
        />
      )}
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.chips}
      >
        <FilterItem
          value={null}
          label={t('global-user:all')}
          Icon={AllIcon}
          isSelected={!filters.social}
          hideCloseIcon
          onPress={sort}
          design={design}
        />
        {LESSON_SOCIAL_FILTERS_LIST.map(({ value, labelKey, Icon }) => (
          <FilterItem
            key={value}
            value={value}
            label={t(labelKey)}
            Icon={Icon}
            isSelected={value === filters.social}
            onPress={sort}
            design={design}
            textStyle={value === filters.social && styles.beforeCross}
          />
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  chips: { paddingTop: 14, paddingBottom: 4, gap: 4 },
  beforeCross: { marginRight: 8 },
});
