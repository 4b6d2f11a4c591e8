import { selectRootCategories } from '@meridane/core/categories/selectors';
import { alpha } from '@meridane/core/design/colors';
import type { ComponentType } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { MissingLessons } from '../../../components/lessons/lessonList';
import { LongList } from '../../../components/lists/LongList';
import { useAppSelector } from '../../../components/state/hooks';
import { CategoryBlock } from './CategoryBlock';
import { CategoryTabbedBlock } from './CategoryTabbedBlock';
import type { CategoryBlockProps, ExploreViewProps } from './exploreView';

interface CategoryBlockListProps extends ExploreViewProps {
  readonly Block: ComponentType<CategoryBlockProps>;
  readonly maxToRenderPerBatch: number;
  readonly style?: StyleProp<ViewStyle>;
}

function CategoryBlockList({ Block, design, ...list }: CategoryBlockListProps) {
  const categories = useAppSelector(selectRootCategories);
  return (
    <LongList
      {...list}
      bounces={false}
      overScrollMode="never"
      initialNumToRender={5}
      data={categories}
      keyExtractor={({ _id }) => _id}
      renderItem={({ item }) => <Block category={item} design={design} />}
      ListFooterComponent={MissingLessons}
    />
  );
}

/** One card for each root category, on phones and tablets. */
export const ExploreCategories = (props: ExploreViewProps) => (
  <CategoryBlockList
    {...props}
    Block={CategoryBlock}
    maxToRenderPerBatch={4}
    style={{ backgroundColor: alpha(props.design.mainColor, 0.06) }}
  />
);

/** The same on a desktop. */
export const ExploreCategoriesLarge = (props: ExploreViewProps) => (
  <CategoryBlockList {...props} Block={CategoryTabbedBlock} maxToRenderPerBatch={5} />
);
