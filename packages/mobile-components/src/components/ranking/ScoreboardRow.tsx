import type { Design } from '@meridane/core/design/records';
import { getScoreboardUserImageUrl } from '@meridane/core/lessons/ranking';
import { getUserName } from '@meridane/core/users/names';
import type { ScoreboardEntry } from '@meridane/core/users/peopleRecords';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { round } from '../avatars/round';
import { TEXT_COLOR } from '../design/colors';
import { personName } from '../i18n/personName';
import { useTranslation } from '../i18n/useTranslation';
import { CachedImage } from '../pictures/CachedImage';
import { Text } from '../text/Text';

const HEIGHT = 34;
const GAP = 2;

/** What a row takes, with the room above and below it. */
export const ITEM_TOTAL_HEIGHT = HEIGHT + 2 * GAP;

const MEDALS = ['#FFCE04', '#C0C0C0', '#B97D07'].map((ground) => ({ ground, ink: 'white' }));

interface ScoreboardRowProps {
  readonly scoreBoard: ScoreboardEntry;
  /** The learner, whose own row stands out. */
  readonly user: { readonly _id?: string };
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
  /** 0 for the first place. */
  readonly index: number;
}

/** One learner in a ranking. */
export const ScoreboardRow = memo(function ScoreboardRow({
  scoreBoard,
  user,
  design,
  index,
}: ScoreboardRowProps) {
  const t = useTranslation();
  const isOwn = scoreBoard._userId === user._id;
  const mark = isOwn ? { ground: design.mainColor, ink: design.mainColorText } : MEDALS.at(index);
  const ink = { color: mark?.ink ?? '#232332' };
  return (
    <View accessible testID="scoreboard.row" style={[styles.row, { backgroundColor: mark?.ground }]}>
      <CachedImage
        url={getScoreboardUserImageUrl(scoreBoard)}
        style={[styles.picture, mark && styles.framed]}
      />
      <Text style={[styles.rank, ink]}>{index + 1}.</Text>
      <Text numberOfLines={1} style={[styles.name, ink]}>
        {personName(t, getUserName(scoreBoard))}
      </Text>
      <View style={[styles.pill, { backgroundColor: mark?.ink }]}>
        <Text style={[styles.points, { color: mark?.ground ?? TEXT_COLOR }]}>
          {t('global-user:pointsWithCount', { count: scoreBoard.score ?? 0 })}
        </Text>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: {
    height: HEIGHT,
    marginVertical: GAP,
    paddingHorizontal: 4,
    borderRadius: HEIGHT / 2,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
  },
  picture: { ...round(26), backgroundColor: '#D8D8D8' },
  framed: { borderWidth: 1, borderColor: 'white' },
  rank: { minWidth: 22, textAlign: 'right', fontSize: 14, fontWeight: 'bold' },
  name: { flex: 1, fontSize: 14, fontWeight: '600' },
  pill: { height: 26, minWidth: 64, paddingHorizontal: 10, borderRadius: 13, justifyContent: 'center' },
  points: { fontSize: 13, fontWeight: 'bold', textAlign: 'center' },
});
