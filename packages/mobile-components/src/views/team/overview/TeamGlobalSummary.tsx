import { lookUp } from '@meridane/core/common/collection';
import type { GroupStatsEntry } from '@meridane/core/team/records';
import { getManagedUserList } from '@meridane/core/team/selectors';
import { StyleSheet, View } from 'react-native';
import { ProgressRing } from '../../../components/avatars/ProgressRing';
import { MUTED_TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useAppSelector } from '../../../components/state/hooks';
import { Text } from '../../../components/text/Text';
import { formatRate } from '../shared/figures';

const RING = 100;

interface StatRingProps {
  readonly fill: number;
  readonly value: number | string;
  readonly legend: 'lessons' | 'done' | 'success';
}

function StatRing({ fill, value, legend }: StatRingProps) {
  const t = useTranslation();
  const { mainColor } = useDesign();
  return (
    <View accessible style={styles.ring}>
      <ProgressRing size={RING} thickness={10} progress={fill} color={mainColor} trackColor="#d8d8d8" />
      <Text style={styles.value}>{value}</Text>
      <Text numberOfLines={2} style={styles.legend}>
        {t(`global-user:team.summary.${legend}`)}
      </Text>
    </View>
  );
}

const TeamStatsRings = ({
  started,
  completed,
  validatedRate,
}: NonNullable<GroupStatsEntry['groupStats']>) => (
  <View style={styles.rings}>
    <StatRing fill={100} value={started ?? 0} legend="lessons" />
    <StatRing
      fill={(100 * (completed ?? 0)) / (started ?? Number.NaN)}
      value={completed ?? 0}
      legend="done"
    />
    <StatRing fill={validatedRate ?? 0} value={formatRate(validatedRate)} legend="success" />
  </View>
);

export function TeamGlobalSummary({ selectedGroupId }: { readonly selectedGroupId?: string }) {
  const t = useTranslation();
  const { mainColor } = useDesign();
  const count = useAppSelector((state) => getManagedUserList(state, selectedGroupId)?.length ?? 0);
  const stats = useAppSelector(
    ({ managerStats }) => lookUp(managerStats.globalStats, selectedGroupId)?.groupStats,
  );
  return (
    <View testID="team.summary" style={styles.summary}>
      {count > 0 && stats && Object.keys(stats).length > 0 && <TeamStatsRings {...stats} />}
      <Text accessibilityRole="header" style={[styles.title, { color: mainColor }]}>
        {t('global-user:team.summary.followedUsers')}
      </Text>
      <Text style={styles.count}>
        {count > 0
          ? `${count} ${t('global-user:team.summary.users')}`
          : t('global-user:team.summary.noUsers')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  summary: { paddingVertical: 16, alignItems: 'center' },
  rings: {
    width: '100%',
    maxWidth: 400,
    marginBottom: 16,
    flexDirection: 'row',
    justifyContent: 'space-evenly',
  },
  ring: { width: RING, height: RING, paddingHorizontal: 13, alignItems: 'center', justifyContent: 'center' },
  value: { fontSize: 20, fontWeight: 'bold' },
  legend: { fontSize: 11, textAlign: 'center', color: MUTED_TEXT_COLOR },
  title: { paddingHorizontal: 16, fontSize: 20, fontWeight: 'bold', textAlign: 'center' },
  count: { marginTop: 2, paddingHorizontal: 16, textAlign: 'center', color: MUTED_TEXT_COLOR },
});
