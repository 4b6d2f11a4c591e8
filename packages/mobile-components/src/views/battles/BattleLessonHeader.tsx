import { headerHeight } from '@meridane/core/context/layout';
import { StyleSheet, View } from 'react-native';
import { UserAvatarCircle } from '../../components/avatars/UserAvatarCircle';
import { TEXT_COLOR } from '../../components/design/colors';
import { useDesign } from '../../components/design/useDesign';
import { personName } from '../../components/i18n/personName';
import { useTranslation } from '../../components/i18n/useTranslation';
import { RingImage } from '../../components/icons/RingImage';
import { HeaderBar } from '../../components/layout/HeaderBar';
import { LessonCloseButton } from '../../components/lessonHeader/LessonCloseButton';
import { LessonProgressBar } from '../../components/lessonHeader/LessonProgressBar';
import { ChapterCurrentScore } from '../../components/lessonHeader/scoreBadges';
import { Text } from '../../components/text/Text';
import { type BattlePlay, type Player, usePlayers } from './parts/usePlayers';

function Side({ player, isLeft }: { readonly player: Player; readonly isLeft?: boolean }) {
  const t = useTranslation();
  const { mainColor } = useDesign();
  const { won, hasStarted } = player;
  const userName = personName(t, player.userName);
  const standing = hasStarted
    ? `${won} ${t('global-user:pointShort', { count: won })}`
    : t('global-user:lesson.battle.awaiting');
  return (
    <View
      accessible
      role="group"
      aria-label={`${userName} ${standing}`}
      style={[styles.side, { flexDirection: isLeft ? 'row' : 'row-reverse' }]}
    >
      <UserAvatarCircle user={player} width={30} height={30} backgroundColor={mainColor} />
      <View style={styles.label}>
        <Text numberOfLines={1} ellipsizeMode="middle" style={styles.name}>
          {userName}
        </Text>
        <Text style={styles.standing}>{standing}</Text>
      </View>
    </View>
  );
}

const BattleScoresBar = ({ learner, opponent }: { readonly learner: Player; readonly opponent: Player }) => (
  <View style={[styles.row, styles.scores]}>
    <Side player={learner} isLeft />
    <RingImage style={styles.ring} />
    <Side player={opponent} />
  </View>
);

/** A lesson's header with both players under it, as long as the learner has a chapter to do. */
export function BattleLessonHeader({ lesson, lessonActive, battleId }: BattlePlay) {
  const { mainColor } = useDesign();
  const { learner, opponent } = usePlayers(battleId, lesson);
  return (
    <HeaderBar style={styles.bar}>
      <View style={styles.row}>
        <View style={styles.slot}>
          <LessonCloseButton lesson={{ lessonActive }} iconColor={mainColor} />
        </View>
        <View style={styles.middle}>
          <LessonProgressBar lesson={lesson} lessonActive={lessonActive} />
        </View>
        <View style={styles.slot}>
          <ChapterCurrentScore score={learner.won} />
        </View>
      </View>
      {!learner.isDone && <BattleScoresBar learner={learner} opponent={opponent} />}
    </HeaderBar>
  );
}

const styles = StyleSheet.create({
  bar: { height: 'auto', flexDirection: 'column' },
  row: { width: '100%', height: headerHeight, flexDirection: 'row', alignItems: 'center' },
  slot: { width: 50, alignItems: 'center' },
  middle: { flex: 1, flexDirection: 'row', paddingHorizontal: 10 },
  scores: { maxWidth: 650, paddingHorizontal: 12, gap: 5 },
  ring: { width: 40, height: 40 },
  side: { flex: 1, alignItems: 'center', gap: 4 },
  label: { flex: 1 },
  name: { fontSize: 12, fontWeight: 'bold', textAlign: 'center', color: TEXT_COLOR },
  standing: { fontSize: 13, textAlign: 'center', color: TEXT_COLOR },
});
