import { battleAwaitigOpponent, concludedBattles, uncompleteBattles } from '@meridane/core/battles/selectors';
import { fetchBattles } from '@meridane/core/battles/thunks';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { MenuPageHeader } from '../../components/headers/MenuPageHeader';
import { useTranslation } from '../../components/i18n/useTranslation';
import { BattleIcon } from '../../components/icons/icons';
import { useHasFocus } from '../../components/state/useHasFocus';
import { useRequest } from '../../components/state/useRequest';
import { PageTabs } from '../../components/tabs/PageTabs';
import { BattleListTab, RESTING_COLOR } from './list/BattleListTab';
import { ConcludedIcon, WaitingIcon } from './parts/icons';

/** A battle that neither has finished stands in the first and in the last. */
const TABS = [
  {
    key: 'InProgress',
    label: 'inProgress',
    empty: 'inProgress',
    Icon: BattleIcon,
    select: uncompleteBattles,
  },
  { key: 'Achieved', label: 'completed', empty: 'achieved', Icon: ConcludedIcon, select: concludedBattles },
  { key: 'Waiting', label: 'waiting', empty: 'awaiting', Icon: WaitingIcon, select: battleAwaitigOpponent },
] as const;

/** The learner's battles on all lessons, fetched again each time the page comes into view. */
export function BattleList() {
  const t = useTranslation();
  const hasFocus = useHasFocus();
  const { send, isRunning } = useRequest();
  useEffect(() => {
    if (hasFocus) send(fetchBattles());
  }, [hasFocus, send]);
  const tabs = TABS.map(({ key, label, empty, Icon, select }) => ({
    key,
    Icon,
    title: t(`global-user:battleMenu.${label}`),
    content: (
      <BattleListTab
        select={select}
        isRefreshing={isRunning}
        onRefresh={() => send(fetchBattles())}
        upperText={t(`global-user:battlePlaceholder.${empty}Placeholder.upperText`)}
        lowerText={t(`global-user:battlePlaceholder.${empty}Placeholder.lowerText`)}
      />
    ),
  }));
  return (
    <View style={styles.page}>
      <MenuPageHeader title={t('global-user:header.battles')} />
      <PageTabs tabs={tabs} inactiveColor={RESTING_COLOR} barStyle={styles.bar} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  bar: { height: 60, borderBottomColor: '#F6F6F6' },
});
