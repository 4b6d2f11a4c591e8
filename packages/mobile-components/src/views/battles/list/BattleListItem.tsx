import { isBattleConcluded, isBattleDraw, isBattleWon } from '@meridane/core/battles/outcome';
import {
  battleOpponent,
  hasUserWonBattle,
  scoreForCurrentUserInBattle,
  scoreForOtherUserInBattle,
} from '@meridane/core/battles/selectors';
import type { LessonRecord } from '@meridane/core/lessons/records';
import { getLessonFromId } from '@meridane/core/lessons/selectors';
import type { BattleRecord } from '@meridane/core/progress/records';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { UserAvatarCircle } from '../../../components/avatars/UserAvatarCircle';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { ACHIEVED_COLOR, colors, MUTED_TEXT_COLOR } from '../../../components/design/colors';
import { personName } from '../../../components/i18n/personName';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { RingImage } from '../../../components/icons/RingImage';
import { useLessonChapters } from '../../../components/lessons/useLessonChapters';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { goToLesson } from '../../../navigation/lessonActions';
import { DefeatIcon, DrawIcon, VictoryIcon } from '../parts/icons';

export const BATTLE_ROW_HEIGHT = 60;

interface OutcomeProps {
  readonly battle: BattleRecord;
  readonly lesson: LessonRecord;
}

const outcomeOf = (isWon: boolean, isDraw: boolean) => (isWon ? 'victory' : isDraw ? 'equality' : 'loose');

const SIGNS = {
  victory: { Icon: VictoryIcon, fill: ACHIEVED_COLOR },
  equality: { Icon: DrawIcon, fill: MUTED_TEXT_COLOR },
  loose: { Icon: DefeatIcon, fill: colors.danger },
} as const;

function Outcome({ battle, lesson }: OutcomeProps) {
  const t = useTranslation();
  // Until they are there, the server's count stands.
  const hasChapters = useLessonChapters(lesson);
  const outcome = useAppSelector((state) => {
    const { userProfile } = state;
    if (!hasChapters) return outcomeOf(isBattleWon(battle, userProfile), isBattleDraw(battle, userProfile));
    const { clientId } = battle;
    const opponentId = battleOpponent(state, battle)?._userId;
    return outcomeOf(
      hasUserWonBattle(state, clientId, userProfile._id, opponentId, lesson),
      scoreForCurrentUserInBattle(state, clientId, userProfile._id, lesson) ===
        scoreForOtherUserInBattle(state, clientId, opponentId, lesson),
    );
  });
  const label = t(`global-user:lesson.battle.${outcome}`);
  const { Icon, fill } = SIGNS[outcome];
  return (
    <View role="img" aria-label={label} style={[styles.state, styles.disc]}>
      <Icon fill={fill} style={styles.icon} />
    </View>
  );
}

function LostLesson() {
  const t = useTranslation();
  return (
    <View style={styles.row}>
      <RingImage style={styles.smallRing} />
      <Text numberOfLines={2} style={[styles.texts, styles.lost]}>
        {t('global-user:lesson.battle.noMoreAccessToLesson')}
      </Text>
    </View>
  );
}

interface BattleListItemProps {
  readonly battle: BattleRecord;
  /** Opens the lesson with this battle unless given. */
  readonly onPress?: (battleId: string) => void;
  readonly darkMode?: boolean;
}

export const BattleListItem = memo(function BattleListItem({
  battle,
  onPress,
  darkMode,
}: BattleListItemProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const lesson = useAppSelector((state) => getLessonFromId(state, battle._lessonId));
  const opponent = useAppSelector((state) => battleOpponent(state, battle));
  const isConcluded = isBattleConcluded(battle);
  if (!lesson) return isConcluded ? null : <LostLesson />;
  const open = () => {
    if (onPress) onPress(battle.clientId);
    else dispatch(goToLesson(lesson, { selectedBattleId: battle.clientId, lessonId: lesson._id }));
  };
  return (
    <OpacityTouchable testID="battle" onPress={open} style={styles.row}>
      <UserAvatarCircle user={opponent} width={34} height={34} />
      <View style={styles.texts}>
        <Text numberOfLines={1} style={[styles.name, { color: darkMode ? 'white' : 'black' }]}>
          {personName(t, opponent?.userName)}
        </Text>
        <Text numberOfLines={1} style={[styles.title, { color: darkMode ? '#C8C8C8' : 'grey' }]}>
          {lesson.title}
        </Text>
      </View>
      {isConcluded ? (
        <Outcome battle={battle} lesson={lesson} />
      ) : (
        <View style={styles.state}>
          <RingImage style={styles.icon} />
        </View>
      )}
    </OpacityTouchable>
  );
});

const styles = StyleSheet.create({
  row: {
    height: BATTLE_ROW_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
  },
  texts: { flex: 1, gap: 2 },
  name: { fontSize: 15 },
  title: { fontSize: 13 },
  state: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  disc: { borderRadius: 20, backgroundColor: 'white' },
  icon: { width: 24, height: 24 },
  smallRing: { width: 20, height: 20, marginHorizontal: 7 },
  lost: { fontSize: 13, color: colors.danger },
});
