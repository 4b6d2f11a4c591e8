import type { ScoreboardEntry } from '@meridane/core/users/peopleRecords';
import { useState } from 'react';
import { type ListRenderItem, StyleSheet, View } from 'react-native';
import { useDesign } from '../../components/design/useDesign';
import { MenuPageTop } from '../../components/frames/MenuPageLayout';
import { MenuPageHeader } from '../../components/headers/MenuPageHeader';
import { useTranslation } from '../../components/i18n/useTranslation';
import { RankingsIcon } from '../../components/icons/icons';
import { useColumn } from '../../components/layout/column';
import { LongList } from '../../components/lists/LongList';
import { ITEM_TOTAL_HEIGHT, ScoreboardRow } from '../../components/ranking/ScoreboardRow';
import { useAppSelector } from '../../components/state/hooks';
import { type RankingTab, Segments } from './board/Segments';
import { useRankingByCapsule } from './board/useRankingByCapsule';
import { useRankingByGroup } from './board/useRankingByGroup';

/** Both tabs share one list, whose head holds the tab bar: a lesson's ranking can have thousands of lines. */
export function Rankings() {
  const t = useTranslation();
  const design = useDesign();
  const column = useColumn();
  const user = useAppSelector(({ userProfile }) => userProfile);
  const [tab, setTab] = useState<RankingTab>('ByGroup');
  const byGroup = useRankingByGroup();
  const byCapsule = useRankingByCapsule(tab === 'ByCapsule');
  const { picker, entries, otherwise } = tab === 'ByGroup' ? byGroup : byCapsule;

  const renderItem: ListRenderItem<ScoreboardEntry> = ({ item, index }) => (
    <View style={[column, styles.line]}>
      <ScoreboardRow scoreBoard={item} index={index} user={user} design={design} />
    </View>
  );
  return (
    <View style={styles.page}>
      <MenuPageHeader title={t('global-user:header.rankings')} />
      <LongList
        testID="rankings.list"
        data={entries}
        keyExtractor={(_, index) => `${index}`}
        renderItem={renderItem}
        rowHeight={ITEM_TOTAL_HEIGHT}
        initialNumToRender={16}
        contentContainerStyle={styles.content}
        header={
          <>
            <MenuPageTop Icon={RankingsIcon} />
            <View style={[column, styles.choices]}>
              <Segments current={tab} onChoose={setTab} />
              {picker}
            </View>
          </>
        }
        ListEmptyComponent={<View style={[column, styles.line]}>{otherwise}</View>}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  content: { paddingBottom: 20 },
  choices: { paddingHorizontal: 16, paddingTop: 20, paddingBottom: 10, gap: 16, alignItems: 'center' },
  line: { paddingHorizontal: 16 },
});
