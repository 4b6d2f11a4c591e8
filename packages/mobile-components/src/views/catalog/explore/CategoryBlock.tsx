import { haveSameEntries } from '@meridane/core/common/collection';
import { getLessonsFromCategory } from '@meridane/core/lessons/lists/filters';
import { getVisibleLessons } from '@meridane/core/lessons/selectors';
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { Pressable } from '../../../components/buttons/Pressable';
import { ElevatedCard } from '../../../components/cards/ElevatedCard';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { LessonListSection } from '../../../components/lessons/LessonListSection';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import type { CategoryBlockProps } from './exploreView';
import { chooseCategory } from './exploreView';

const MAX = 3;

/** A category with its first lessons. */
export const CategoryBlock = memo(function CategoryBlock({
  category,
  design: { mainColor },
}: CategoryBlockProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const lessons = useAppSelector(
    (state) => getLessonsFromCategory(getVisibleLessons(state), category, true).slice(0, MAX),
    haveSameEntries,
  );
  const choose = () => dispatch(chooseCategory(category));
  // The card's edge answers a finger; screen readers and keyboards get the name as a button beside the rows.
  return (
    <ElevatedCard elevation={3} style={styles.card}>
      <Pressable
        aria-hidden
        accessible={false}
        tabIndex={-1}
        onPress={choose}
        style={StyleSheet.absoluteFill}
      />
      <OpacityTouchable onPress={choose} style={styles.top}>
        <Text numberOfLines={1} style={styles.name}>
          {category.name}
        </Text>
        <Text style={[styles.seeAll, { color: mainColor }]}>{t('global-user:seeAll')}</Text>
      </OpacityTouchable>
      <LessonListSection lessons={lessons} mainColor={mainColor} />
    </ElevatedCard>
  );
});

const styles = StyleSheet.create({
  card: { marginVertical: 6, paddingVertical: 10 },
  top: { height: 36, flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { flex: 1, fontSize: 18, fontWeight: 'bold', color: TEXT_COLOR },
  seeAll: { fontSize: 13, textDecorationLine: 'underline' },
});
