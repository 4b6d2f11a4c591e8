import type { TranslationKey } from '@meridane/core/i18n/translate';
import {
  filterTipsByStatus,
  getNeedValidationTips,
  getRefusedTips,
  getValidatedTips,
} from '@meridane/core/tips/editList';
import type { TipRecord } from '@meridane/core/tips/records';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { StyleSheet } from 'react-native';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { LongList } from '../../../components/lists/LongList';
import { Text } from '../../../components/text/Text';
import { SECTION_COLORS } from '../chrome/colors';
import { OwnTip } from './OwnTip';

type Tips = readonly TipRecord[];

interface Section {
  readonly title: TranslationKey;
  readonly color: string;
  readonly choose: (tips: Tips) => Tips;
}

const DRAFTS: Section = {
  title: 'global-user:tipsEdit.list.draftListLabel',
  color: SECTION_COLORS.draft,
  choose: (tips) => filterTipsByStatus(tips, 'draft'),
};

const SECTIONS: readonly Section[] = [
  DRAFTS,
  {
    title: 'global-user:tipsEdit.list.validatedListLabel',
    color: SECTION_COLORS.online,
    choose: getValidatedTips,
  },
  {
    title: 'global-user:tipsEdit.list.needValidationListLabel',
    color: SECTION_COLORS.pending,
    choose: getNeedValidationTips,
  },
  {
    title: 'global-user:tipsEdit.list.refusedListLabel',
    color: SECTION_COLORS.refused,
    choose: getRefusedTips,
  },
];

/** One that was only begun stands in no section. */
export const listed = (tips: Tips): Tips => SECTIONS.flatMap(({ choose }) => choose(tips));

type Row =
  { readonly kind: 'title'; readonly section: Section } | { readonly kind: 'tip'; readonly tip: TipRecord };

/** Only drafts can be selected: their section then stands alone, also when it is empty. */
const rowsOf = (tips: Tips, isSelecting: boolean): readonly Row[] =>
  (isSelecting ? [DRAFTS] : SECTIONS.filter(({ choose }) => choose(tips).length > 0)).flatMap(
    (section): Row[] => [
      { kind: 'title', section },
      ...section.choose(tips).map((tip): Row => ({ kind: 'tip', tip })),
    ],
  );

const keyOf = (row: Row): string => (row.kind === 'title' ? row.section.title : row.tip.cid);

interface OwnTipsSectionListProps {
  readonly tips: Tips;
  /** The `cid` of each selected draft; nothing outside the selection mode. */
  readonly selection?: readonly string[];
  readonly onPress: (tip: TipRecord) => void;
  readonly onLongPress: (tip: TipRecord) => void;
}

export function OwnTipsSectionList({ tips, selection, onPress, onLongPress }: OwnTipsSectionListProps) {
  const t = useTranslation();
  const press = useSteadyHandler(onPress);
  const longPress = useSteadyHandler(onLongPress);
  const isSelecting = !!selection;
  const draw = ({ item }: { readonly item: Row }) =>
    item.kind === 'title' ? (
      <Text accessibilityRole="header" style={[styles.title, { color: item.section.color }]}>
        {t(item.section.title)}
      </Text>
    ) : (
      <OwnTip
        tip={item.tip}
        isSelecting={isSelecting}
        isSelected={!!selection?.includes(item.tip.cid)}
        onPress={press}
        onLongPress={longPress}
      />
    );
  return (
    <LongList
      data={rowsOf(tips, isSelecting)}
      keyExtractor={keyOf}
      renderItem={draw}
      contentContainerStyle={styles.rows}
    />
  );
}

const styles = StyleSheet.create({
  // The last tip can be scrolled clear of the floating button.
  rows: {
    width: '100%',
    maxWidth: 720,
    alignSelf: 'center',
    paddingHorizontal: 16,
    paddingTop: 8,
    paddingBottom: 80,
  },
  title: { marginTop: 12, marginBottom: 10, fontSize: 18, fontWeight: '700' },
});
