/*
 * Lists the pages of a tip as tabs, with the title and text of a video tip above them. It holds no
 * state: `pageIndex` marks the active item, and a press hands that item's position to
 * `changePage`. The caller says whether there is a question, which decides between the two lists
 * of pages.
 */
import type { Design } from '@meridane/core/design/records';
import { getTipContent, getTipTitle, isVideoTip } from '@meridane/core/tips/display';
import { StyleSheet, View } from 'react-native';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { ElevatedCard } from '../../../components/cards/ElevatedCard';
import { SECONDARY_TEXT_COLOR, TEXT_COLOR } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { ReadingScroller } from '../../../components/layout/ReadingScroller';
import { Text } from '../../../components/text/Text';
import type { LayoutProps } from '../viewer/layoutProps';

interface ViewTipSidePanelProps extends Pick<LayoutProps, 'tip' | 'design' | 'pageIndex' | 'changePage'> {
  readonly hasQuestion: boolean;
}

/**
 * The order is the contract: a name's position is the page index sent to `changePage`, so it must
 * match the viewer's numbering. 'finish' is 2 here and 1 in the shorter list.
 */
const WITH_QUESTION = ['content', 'question', 'finish'] as const;
/**
 * The names also end the translation keys, so renaming one calls for a new text under
 * `global-user:tips.viewPanel`.
 */
const WITHOUT_QUESTION = ['content', 'finish'] as const;

/** The texts of a video tip, and one item for each page. */
export function ViewTipSidePanel({ tip, design, pageIndex, hasQuestion, changePage }: ViewTipSidePanelProps) {
  const t = useTranslation();
  // Shown for video tips only. An information tip has its title and text in the article beside the
  // panel, and would otherwise show them twice.
  const title = getTipTitle(tip);
  const content = getTipContent(tip);
  return (
    <ElevatedCard elevation={2} style={styles.card}>
      {isVideoTip(tip) && (
        <ReadingScroller style={styles.texts} contentContainerStyle={styles.textsContent}>
          {!!title && (
            <Text accessibilityRole="header" style={styles.title}>
              {title}
            </Text>
          )}
          {!!content && <Text style={styles.content}>{content}</Text>}
        </ReadingScroller>
      )}
      <View accessibilityRole="tablist" style={styles.items}>
        {(hasQuestion ? WITH_QUESTION : WITHOUT_QUESTION).map((page, index) => (
          <ViewTipPanelItem
            key={page}
            {...{ design, index }}
            activeIndex={pageIndex}
            text={t(`global-user:tips.viewPanel.${page}`)}
            onPress={changePage}
          />
        ))}
      </View>
    </ElevatedCard>
  );
}

interface ViewTipPanelItemProps {
  readonly design: Design;
  readonly index: number;
  readonly activeIndex: number;
  readonly text: string;
  /**
   * Gets the item's own index, so the list can pass `changePage` as it is.
   */
  readonly onPress: (index: number) => void;
}

/**
 * Pressing the active item is not held back; it asks for the page that is already shown.
 */
function ViewTipPanelItem({ design, index, activeIndex, text, onPress }: ViewTipPanelItemProps) {
  const isActive = index === activeIndex;
  return (
    <OpacityTouchable
      accessibilityRole="tab"
      aria-selected={isActive}
      onPress={() => onPress(index)}
      style={[styles.item, isActive && { backgroundColor: design.mainColor }]}
    >
      <Text style={[styles.itemText, isActive && { color: design.mainColorText }]}>{text}</Text>
    </OpacityTouchable>
  );
}

/**
 * The card may shrink to fit its column, while `texts` does not grow. Short texts thus leave the
 * tabs right below them, at the gap of 16, instead of pushing them to the bottom.
 */
const styles = StyleSheet.create({
  card: { maxWidth: 300, flexShrink: 1, gap: 16 },
  texts: { flexGrow: 0 },
  textsContent: { gap: 8 },
  title: { fontSize: 18, fontWeight: 'bold', color: TEXT_COLOR },
  content: { fontSize: 14, lineHeight: 20, color: SECONDARY_TEXT_COLOR },
  items: { gap: 6 },
  item: {
    minHeight: 50,
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderRadius: 4,
    backgroundColor: '#F9F9F9',
  },
  itemText: { fontSize: 15, fontWeight: 'bold', color: '#9B9B9B' },
});
