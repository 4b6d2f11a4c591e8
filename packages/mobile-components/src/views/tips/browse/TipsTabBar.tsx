/*
 * Draws the header that swaps between a strip of tabs and a search field, and lays the search
 * results over the tab content. Two pieces of state drive it: `toggleSearch` picks what the header
 * shows, while the length of `searchText` alone decides whether results cover the body. The
 * selected tab belongs to the parent, which passes `index` in and hears of a press through
 * `onIndexChange`. The children stay in the tree under the results, marked as hidden, and are
 * uncovered again once the text is cleared.
 */
import { selectTipsFromSearch } from '@meridane/core/tips/editList';
import { getTipsListSortByDate } from '@meridane/core/tips/selectors';
import { type ReactNode, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { HeaderBackButton } from '../../../components/buttons/HeaderBackButton';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { CompactSearchField } from '../../../components/fields/CompactSearchField';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { CloseIcon } from '../../../components/icons/CloseIcon';
import { SearchIcon } from '../../../components/icons/icons';
import { HeaderBar } from '../../../components/layout/HeaderBar';
import { Unreachable } from '../../../components/layout/Unreachable';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { MissingTips } from './MissingTips';
import { TIPS_PAGE_COLOR, TipsCenteredContainer } from './TipsCenteredContainer';
import { TipsGridList } from './TipsGridList';

interface TabsProps {
  readonly routes: readonly { readonly key: 'Catalog' | 'Live' }[];
  /**
   * A position in `routes`, counted from 0, and not a key: reordering the routes changes which tab
   * a given index selects.
   */
  readonly index: number;
  readonly onIndexChange: (index: number) => void;
}

/**
 * Compared with the raw length of the text, which is not trimmed: "a" leaves the tabs in view,
 * "ab" brings up results, and so do two spaces.
 */
const LEAST_CHARACTERS = 2;

/** The header over the tabs, which are its children; and the search, whose results cover them. */
export function TipsTabBar({ children, ...tabs }: TabsProps & { readonly children: ReactNode }) {
  const t = useTranslation();
  const { mainColor } = useDesign();
  const [toggleSearch, setToggleSearch] = useState(false);
  const [searchText, setSearchText] = useState('');
  // Derived on each render instead of being stored, so it can't disagree with the text. Typing
  // "yo" gives 2 >= 2 and shows results; deleting one letter gives 1 and uncovers the tabs while
  // the field stays open.
  const hasResults = searchText.length >= LEAST_CHARACTERS;
  // Serves both the opening and the closing press. Clearing the text matters on closing:
  // `hasResults` does not look at `toggleSearch`, so text left behind would keep the results over
  // the tabs with no field to edit it in.
  const switchMode = () => {
    setToggleSearch(!toggleSearch);
    setSearchText('');
  };
  return (
    <>
      <HeaderBar>
        {toggleSearch ? (
          <CompactSearchField
            autoFocus
            value={searchText}
            placeholder={t('global-user:search.searchTips')}
            onChange={setSearchText}
            onSubmit={Keyboard.dismiss}
            style={styles.field}
          />
        ) : (
          <>
            <HeaderBackButton color={mainColor} />
            <Tabs {...tabs} />
          </>
        )}
        <OpacityTouchable
          accessibilityLabel={t(toggleSearch ? 'global-user:close' : 'global-user:search.searchTips')}
          onPress={switchMode}
          style={styles.button}
        >
          {toggleSearch ? (
            <CloseIcon fill={mainColor} style={styles.cross} />
          ) : (
            <SearchIcon fill={mainColor} style={styles.glass} />
          )}
        </OpacityTouchable>
      </HeaderBar>
      <View style={styles.body}>
        <View collapsable={false} aria-hidden={hasResults} style={styles.body}>
          <Unreachable when={hasResults}>{children}</Unreachable>
        </View>
        {hasResults && <Results searchText={searchText} />}
      </View>
    </>
  );
}

/**
 * Keeps no selection of its own, so the highlight moves only when the parent answers a press with
 * a new `index`. The unselected style already has a transparent bottom border 3 thick; selecting a
 * tab merely recolours it, and the label does not jump.
 */
function Tabs({ routes, index, onIndexChange }: TabsProps) {
  const t = useTranslation();
  const { mainColor } = useDesign();
  return (
    <View accessibilityRole="tablist" style={styles.tabs}>
      {routes.map(({ key }, at) => (
        <OpacityTouchable
          key={key}
          accessibilityRole="tab"
          aria-selected={at === index}
          onPress={() => onIndexChange(at)}
          style={[styles.tab, at === index && { borderBottomColor: mainColor }]}
        >
          <Text
            numberOfLines={1}
            style={[styles.label, at === index && { color: mainColor, fontWeight: 'bold' }]}
          >
            {t(`global-user:tips.navigationTabs.${key}`)}
          </Text>
        </OpacityTouchable>
      ))}
    </View>
  );
}

function Results({ searchText }: { readonly searchText: string }) {
  const t = useTranslation();
  // The selector closes over `searchText`, so each keystroke searches for the new text. It runs
  // over the same date-sorted list as the live tab. As this component is mounted only while there
  // is enough text, shorter input costs no search.
  const found = useAppSelector((state) => selectTipsFromSearch(getTipsListSortByDate(state), searchText));
  return (
    <TipsCenteredContainer style={styles.results}>
      {found.length > 0 ? (
        <TipsGridList tips={found} />
      ) : (
        <MissingTips>
          <Text style={styles.nothing}>{t('global-user:search.noResultsTips')}</Text>
        </MissingTips>
      )}
    </TipsCenteredContainer>
  );
}

/**
 * The button keeps a fixed box of 50 by 50 around icons of 20 and 25, so swapping the cross for
 * the glass does not move its neighbours in the header.
 */
const styles = StyleSheet.create({
  field: { flex: 1, marginLeft: 12 },
  button: { width: 50, height: 50, alignItems: 'center', justifyContent: 'center' },
  cross: { width: 20, height: 20 },
  glass: { width: 25, height: 25 },
  tabs: { flex: 1, alignSelf: 'stretch', flexDirection: 'row', justifyContent: 'center' },
  tab: {
    minWidth: 104,
    flexShrink: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingTop: 3,
    paddingHorizontal: 12,
    borderBottomWidth: 3,
    borderBottomColor: 'transparent',
  },
  label: { fontSize: 16, color: 'rgba(0, 0, 0, 0.4)' },
  body: { flex: 1 },
  results: { ...StyleSheet.absoluteFill, backgroundColor: TIPS_PAGE_COLOR },
  nothing: {
    width: 300,
    alignSelf: 'center',
    marginTop: 64,
    fontSize: 15,
    lineHeight: 21,
    textAlign: 'center',
    color: TEXT_COLOR,
  },
});
