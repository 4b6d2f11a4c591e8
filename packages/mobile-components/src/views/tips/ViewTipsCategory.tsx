/*
 * Lists the tips of one category, with chips that narrow them to a subcategory. Only the id of the
 * chosen chip is state; the rest is worked out on each render, in a fixed order: the category
 * gives the tips, the tips give the subcategories on offer, and these give the chosen one. The key
 * on the category id drops the choice when the page moves to another category.
 */
import { getCategory } from '@meridane/core/categories/categories';
import { getCategories } from '@meridane/core/categories/selectors';
import { filterTipsByCategory } from '@meridane/core/tips/editList';
import { getTipsFromCategory, getTipsWithoutCategories } from '@meridane/core/tips/lists';
import { getTipsListSortByDate } from '@meridane/core/tips/selectors';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useDesign } from '../../components/design/useDesign';
import { Page } from '../../components/frames/Page';
import { BackTitleHeader } from '../../components/headers/BackTitleHeader';
import { useTranslation } from '../../components/i18n/useTranslation';
import { useAppSelector } from '../../components/state/hooks';
import { RestWhenCovered } from '../../components/state/RestWhenCovered';
import type { ScreenProps } from '../../navigation/screenProps';
import { MissingTips } from './browse/MissingTips';
import { TIPS_PAGE_COLOR, TipsCenteredContainer } from './browse/TipsCenteredContainer';
import { TipsGridList } from './browse/TipsGridList';
import { subCategoriesWithTips, TipsSubCategoryChips } from './category/TipsSubCategoryChips';

/** The video tips of one category; "others" stands for those without any. */
export const ViewTipsCategory = ({ route: { params } }: ScreenProps<'ViewTipsCategory'>) => (
  <RestWhenCovered>
    <Category key={params.categoryId} categoryId={params.categoryId} />
  </RestWhenCovered>
);

function Category({ categoryId }: { readonly categoryId: string }) {
  const t = useTranslation();
  const design = useDesign();
  const categories = useAppSelector(getCategories);
  const all = useAppSelector(getTipsListSortByDate);
  // Only the id is kept, so the record is looked up afresh and follows a refresh of the
  // categories.
  const [chosenId, setChosenId] = useState<string>();

  const category = getCategory(categoryId, categories);
  const tips =
    categoryId === 'others' ? getTipsWithoutCategories(all) : getTipsFromCategory(all, category, true);
  // Without a category, as when the id is not found, no chips are on offer and the title falls
  // back to the word for others.
  const offered = category ? subCategoriesWithTips(categories, category, tips) : [];
  // A refresh may take the last tip of the chosen one away, and with it the way back to all.
  const chosen = offered.find(({ _id }) => _id === chosenId);
  // MissingTips depends on all tips of the category, not on the narrowed ones. The key on the grid
  // builds it anew for each choice, so it starts at the top.
  return (
    <Page color={TIPS_PAGE_COLOR}>
      <BackTitleHeader title={category?.name ?? t('global-user:other')} />
      <TipsCenteredContainer columnStyle={styles.column}>
        <TipsSubCategoryChips {...{ offered, chosen, design }} onChoose={(next) => setChosenId(next?._id)} />
        {tips.length > 0 ? (
          <TipsGridList key={chosen?._id} tips={filterTipsByCategory(tips, chosen)} />
        ) : (
          <MissingTips />
        )}
      </TipsCenteredContainer>
    </Page>
  );
}

const styles = StyleSheet.create({
  column: { backgroundColor: 'white' },
});
