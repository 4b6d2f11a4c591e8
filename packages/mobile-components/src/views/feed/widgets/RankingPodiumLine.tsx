import { getScoreboardUserImageUrl } from '@meridane/core/lessons/ranking';
import { getAvatarLevelForPoints } from '@meridane/core/users/avatars';
import { getUserName } from '@meridane/core/users/names';
import type { ScoreboardEntry } from '@meridane/core/users/peopleRecords';
import Crown from 'lucide-react-native/icons/crown';
import { StyleSheet, View } from 'react-native';
import { round } from '../../../components/avatars/round';
import { UserProfilePicture } from '../../../components/avatars/UserProfilePicture';
import { personName } from '../../../components/i18n/personName';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { lineIcon } from '../../../components/icons/lineIcon';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import type { FeedWidgetProps } from './WidgetCard';

interface RankingPodiumLineProps extends Pick<FeedWidgetProps, 'design' | 'isLarge'> {
  readonly entry: ScoreboardEntry;
  /** From 1. */
  readonly rank: number;
  readonly isFirst: boolean;
  readonly isLast: boolean;
}

const CrownIcon = lineIcon(Crown);
const MEDALS = ['#FFC31D', '#B5B5B5', '#FF8465'];
const RING = 3;

export function RankingPodiumLine({ entry, rank, isFirst, isLast, design, isLarge }: RankingPodiumLineProps) {
  const t = useTranslation();
  const level = useAppSelector(({ avatars }) => getAvatarLevelForPoints(avatars.avatars, entry.score));
  const size = isLarge ? 70 : 54;
  const ground = { backgroundColor: design.mainColor };
  const ink = { color: design.mainColorText };
  return (
    <View accessible testID="feed.podiumLine" style={styles.line}>
      <View style={styles.column}>
        <View style={[styles.connector, !isFirst && ground]} />
        <View style={[styles.ring, round(size + 2 * RING), { borderColor: design.mainColor }]}>
          <UserProfilePicture
            profile={entry}
            imageUrl={getScoreboardUserImageUrl(entry)}
            size={size}
            fallbackToAvatar
          />
        </View>
        <View style={[styles.connector, !isLast && ground]} />
        {rank <= MEDALS.length && (
          <View style={[styles.centred, styles.pastille, { backgroundColor: MEDALS[rank - 1] }]}>
            <CrownIcon fill="white" fillSecondary="white" style={styles.crown} />
          </View>
        )}
      </View>
      <View style={[styles.box, ground, isLarge && styles.largeBox]}>
        <View style={styles.texts}>
          <Text numberOfLines={1} style={[styles.name, isLarge && styles.largeText, ink]}>
            {personName(t, getUserName(entry))}
          </Text>
          <View style={styles.figures}>
            <Text numberOfLines={1} style={[styles.level, ink]}>{`Niveau ${level}`}</Text>
            <Text style={[styles.points, ink]}>
              {t('global-user:pointsWithCount', { count: entry.score ?? 0 })}
            </Text>
          </View>
        </View>
        <View style={[styles.centred, round(isLarge ? 50 : 40), { backgroundColor: design.mainColorText }]}>
          <Text
            style={[styles.name, isLarge && styles.largeText, { color: design.mainColor }]}
          >{`#${rank}`}</Text>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  column: { alignItems: 'center' },
  connector: { width: RING, height: 6 },
  ring: { borderWidth: RING },
  centred: { alignItems: 'center', justifyContent: 'center' },
  pastille: { position: 'absolute', top: 3, right: -4, ...round(22) },
  crown: { width: 12, height: 12 },
  box: {
    flex: 1,
    height: 60,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    borderRadius: 8,
  },
  largeBox: { height: 76, paddingHorizontal: 20 },
  texts: { flex: 1, gap: 3 },
  name: { fontSize: 15, fontWeight: 'bold' },
  largeText: { fontSize: 18 },
  figures: { flexDirection: 'row', gap: 10 },
  level: { flexShrink: 1, fontSize: 13, opacity: 0.75 },
  points: { fontSize: 13, fontWeight: 'bold' },
});
