import { getRankingExcerpt } from '@meridane/core/lessons/ranking';
import type { ScoreboardEntry } from '@meridane/core/users/peopleRecords';
import { useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { useDesign } from '../design/useDesign';
import { useAppSelector } from '../state/hooks';
import { ITEM_TOTAL_HEIGHT, ScoreboardRow } from './ScoreboardRow';

interface RankingExcerptProps {
  /** The best first. */
  readonly ranking: readonly ScoreboardEntry[];
  /** Kept free above and below the rows; the line before the learner's row takes of it. */
  readonly margin: number;
}

/** As much of a ranking as fits into its parent, with the learner's own row kept in sight. */
export function RankingExcerpt({ ranking, margin }: RankingExcerptProps) {
  const design = useDesign();
  const userId = useAppSelector(({ userProfile }) => userProfile._id);
  const [rows, setRows] = useState(0);
  const measure = ({ nativeEvent }: LayoutChangeEvent) =>
    setRows(Math.floor((nativeEvent.layout.height - 2 * margin) / ITEM_TOTAL_HEIGHT));

  const { first, own } = getRankingExcerpt(ranking, userId, rows);
  const shared = { design, user: { _id: userId } };
  return (
    <View onLayout={measure} style={styles.room}>
      {/* Out of the flow: the rows follow the room's height, and must not make it. */}
      <View style={[styles.rows, { top: own ? margin - LINE_GAP : margin }]}>
        {first.map((entry, index) => (
          <ScoreboardRow key={entry._userId} {...shared} scoreBoard={entry} index={index} />
        ))}
        {own && (
          <>
            <View style={styles.line} />
            <ScoreboardRow {...shared} scoreBoard={own.entry} index={own.index} />
          </>
        )}
      </View>
    </View>
  );
}

const LINE_GAP = 5;

const styles = StyleSheet.create({
  room: { flex: 1 },
  rows: { position: 'absolute', left: 12, right: 12 },
  line: { height: 1, marginVertical: LINE_GAP, backgroundColor: '#979797' },
});
