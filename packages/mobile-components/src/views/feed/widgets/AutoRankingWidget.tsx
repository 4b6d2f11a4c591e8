import { scoreboardOf } from '@meridane/core/lessons/ranking';
import { getGroupsRankingsFromActions } from '@meridane/core/timeline/entries';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BottomSheetSelect } from '../../../components/selects/BottomSheetSelect';
import { RankingPodiumLine } from './RankingPodiumLine';
import { type FeedWidgetProps, WidgetCard } from './WidgetCard';

const PODIUM = 3;

/** The week's best three, of one group at a time. */
export function AutoRankingWidget(props: FeedWidgetProps) {
  const rankings = getGroupsRankingsFromActions(props.actions);
  const [groupId, setGroupId] = useState(rankings[0]?.groupId);
  const best = scoreboardOf(rankings.find((ranking) => ranking.groupId === groupId)).slice(0, PODIUM);
  if (best.length === 0) return null;
  return (
    <WidgetCard {...props} heading="auto-ranking">
      <View style={styles.body}>
        {rankings.length > 1 && (
          <BottomSheetSelect
            data={rankings.map((ranking) => ({ label: ranking.groupName ?? '', value: ranking.groupId }))}
            value={groupId}
            onChange={setGroupId}
            btnStyle={styles.select}
          />
        )}
        {best.map((entry, index) => (
          <RankingPodiumLine
            key={entry._userId}
            entry={entry}
            rank={index + 1}
            isFirst={index === 0}
            isLast={index === best.length - 1}
            design={props.design}
            isLarge={props.isLarge}
          />
        ))}
      </View>
    </WidgetCard>
  );
}

const styles = StyleSheet.create({
  body: { width: '100%', maxWidth: 650, alignSelf: 'center' },
  select: { marginBottom: 8 },
});
