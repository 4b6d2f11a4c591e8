import type { BattleUser } from '@meridane/core/progress/records';
import { StyleSheet, View } from 'react-native';
import { UserAvatarCircle } from '../../../components/avatars/UserAvatarCircle';
import { TEXT_COLOR } from '../../../components/design/colors';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { personName } from '../../../components/i18n/personName';
import { useTranslation } from '../../../components/i18n/useTranslation';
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
  return (
    <View style={styles.card}>
      <View style={styles.avatar}>
        <UserAvatarCircle user={user} width={85} height={85} />
      </View>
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
  );
}

const styles = StyleSheet.create({
  card: { alignSelf: 'stretch', alignItems: 'center', paddingHorizontal: 20 },
  avatar: { marginBottom: 12, borderRadius: 43, backgroundColor: 'white', ...ELEVATION_STYLES.lvl1 },
  name: { maxWidth: '100%', fontSize: 18, fontWeight: 'bold' },
  small: { fontSize: 13, lineHeight: 17 },
});
