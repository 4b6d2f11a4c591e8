import type { BattleUser } from '@meridane/core/progress/records';
import { StyleSheet, View } from 'react-native';
import { UserAvatarCircle } from '../../../components/avatars/UserAvatarCircle';
import { TEXT_COLOR } from '../../../components/design/colors';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { personName } from '../../../components/i18n/personName';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useLowScreen } from '../../../components/layout/useLowScreen';
import { Text } from '../../../components/text/Text';

interface VersusUserCardProps {
  /** A profile, a colleague who was found, or a battle's entry. */
  readonly user: Pick<BattleUser, 'userName' | 'points'> | undefined;
  readonly name?: string;
  readonly color?: string;
  readonly me?: boolean;
  readonly hasStartedBattle?: boolean;
  /** Won in this battle. */
  readonly points?: number;
}

export function VersusUserCard({ user, name, color, me, hasStartedBattle, points = 0 }: VersusUserCardProps) {
  const t = useTranslation();
  const ink = { color: color ?? TEXT_COLOR };
  const isLow = useLowScreen();
  const size = isLow ? 56 : 85;
  return (
    <View style={[styles.card, isLow && styles.lying]}>
      <View style={[styles.avatar, isLow && styles.beside]}>
        <UserAvatarCircle user={user} width={size} height={size} />
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={[styles.name, ink]}>
          {personName(t, name || user?.userName)}
        </Text>
        {me && <Text style={[styles.small, ink]}>{t('global-user:lesson.battle.pointsWon')}</Text>}
        <Text style={[styles.small, ink]}>
          {hasStartedBattle
            ? `${points}${t('global-user:pointShort', { count: points })}`
            : t('global-user:lesson.battle.awaiting')}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { alignSelf: 'stretch', alignItems: 'center', paddingHorizontal: 20 },
  avatar: { marginBottom: 12, borderRadius: 43, backgroundColor: 'white', ...ELEVATION_STYLES.lvl1 },
  /** Two cards and the buttons share the little height of a phone on its side. */
  lying: { flexDirection: 'row', justifyContent: 'center', gap: 16 },
  beside: { marginBottom: 0 },
  texts: { maxWidth: '100%', alignItems: 'center' },
  name: { maxWidth: '100%', fontSize: 18, fontWeight: 'bold' },
  small: { fontSize: 13, lineHeight: 17 },
});
