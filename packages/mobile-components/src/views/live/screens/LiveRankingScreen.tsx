/*
 * Shows the ranking of a live session under a heading. The screen passes the session's id to an
 * inner component, which reads the rankings from the live session and feeds them to a long list.
 * Rows have a fixed height that the list is told in advance, and they are memoized on their
 * separate fields, so an update of the ranking redraws the lines whose values differ. The avatar
 * of a line is looked up in the store from the person's global points.
 */
import type { LiveRanking } from '@meridane/core/liveSessions/records';
import { getAvatars } from '@meridane/core/users/avatarSelectors';
import { avatarForPoints } from '@meridane/core/users/avatars';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AvatarImage } from '../../../components/avatars/AvatarImage';
import { round } from '../../../components/avatars/round';
import { TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { personName } from '../../../components/i18n/personName';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { LongList } from '../../../components/lists/LongList';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { MedalIcon, RankingIcon } from '../icons';
import { type LiveScreenProps, useLiveSession } from '../room/liveSession';

export function LiveRankingScreen({ sessionId }: LiveScreenProps) {
  const t = useTranslation();
  const { mainColor, mainColorText } = useDesign();
  return (
    <View style={[styles.screen, { backgroundColor: mainColor }]}>
      <View style={styles.header}>
        <RankingIcon style={styles.cup} />
        <Text role="heading" style={[styles.title, { color: mainColorText }]}>
          {t('global-user:liveRankingTitle')}
        </Text>
      </View>
      <LiveSessionRanking sessionId={sessionId} />
    </View>
  );
}

/** The lines as the server has ordered them. */
function LiveSessionRanking({ sessionId }: Pick<LiveScreenProps, 'sessionId'>) {
  // The value is undefined as long as the session, its result data or the rankings are missing,
  // and the list is handed it as it is.
  const rankings = useLiveSession(sessionId, (session) => session?.resultData?.rankings);
  // `rowHeight` must be what a line really takes up, 50 + 10 = 60, or the list would work with
  // wrong positions. The space between lines is therefore a margin of the line and not a `gap` of
  // the container.
  return (
    <LongList
      data={rankings}
      keyExtractor={keyOf}
      renderItem={renderLine}
      rowHeight={LINE_HEIGHT + GAP}
      contentContainerStyle={styles.lines}
    />
  );
}

/**
 * Keyed by person and not by place: someone who climbs keeps the same row, and `memo` can compare
 * it with its former props.
 */
const keyOf = ({ userId }: LiveRanking) => userId;

// Field by field: a line that only moves in the list is a new object.
const renderLine = ({ item }: { readonly item: LiveRanking }) => <RankingLine {...item} />;

/**
 * Indexed by rank less one, so rank 1 takes the first colour and the length of the array decides
 * how many ranks get a medal.
 */
const MEDALS = ['#FFCE04', '#C9CDD2', '#DDA15E'];

const RankingLine = memo(function RankingLine({ rank, userName, score, userGlobalPoints }: LiveRanking) {
  const t = useTranslation();
  // Chosen by the global points, not by the score of this session that is shown at the end of the
  // line.
  const avatar = useAppSelector((state) => avatarForPoints(getAvatars(state), userGlobalPoints));
  // Rank 2 finds `MEDALS[1]` and gets a medal; rank 4 finds nothing and is written as "4."; a
  // missing or zero rank shows neither. The `!!` below keeps a bare 0 from being rendered outside
  // a text, which React Native refuses.
  const medal = rank && MEDALS[rank - 1];
  // A missing score counts as 0. The same number goes to the translation, so the unit can agree
  // with it.
  const count = score ?? 0;
  return (
    <View accessible testID="live.ranking.line" style={styles.line}>
      <View role="img" aria-label={`${rank ?? ''}.`} style={styles.place}>
        {medal ? (
          <MedalIcon rank={rank} fill={medal} style={styles.medal} />
        ) : (
          !!rank && <Text style={styles.figure}>{rank}.</Text>
        )}
      </View>
      <AvatarImage avatar={avatar} style={styles.avatar} />
      <Text numberOfLines={2} style={styles.name}>
        {personName(t, userName)}
      </Text>
      <Text style={styles.figure}>{`${count} ${t('global-user:pointShort', { count })}`}</Text>
    </View>
  );
});

const LINE_HEIGHT = 50;
const GAP = 10;

/**
 * The last line already brings its own margin of 10, so `lines` adds 90 - 10 = 80 to leave 90 free
 * below it.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, paddingTop: 50 },
  header: {
    height: 80,
    marginBottom: GAP,
    paddingEnd: 20,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  cup: { width: 100, height: 100 },
  title: { fontSize: 22, fontWeight: 'bold' },
  lines: {
    width: '100%',
    maxWidth: 640,
    alignSelf: 'center',
    paddingHorizontal: 20,
    paddingBottom: 90 - GAP,
  },
  line: {
    height: LINE_HEIGHT,
    marginBottom: GAP,
    paddingHorizontal: 12,
    borderRadius: 10,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    backgroundColor: 'white',
  },
  place: { minWidth: 32, alignItems: 'center' },
  medal: { width: 30, height: 30 },
  avatar: { ...round(30), overflow: 'hidden' },
  name: { flex: 1, fontSize: 15, color: TEXT_COLOR },
  figure: { fontSize: 15, fontWeight: 'bold', color: TEXT_COLOR },
});
