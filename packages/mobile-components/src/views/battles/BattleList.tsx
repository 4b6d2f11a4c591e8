import { battleAwaitigOpponent, concludedBattles, uncompleteBattles } from '@meridane/core/battles/selectors';
import { StyleSheet, View } from 'react-native';
import { MenuPageHeader } from '../../components/headers/MenuPageHeader';
import { useTranslation } from '../../components/i18n/useTranslation';
import { BattleIcon } from '../../components/icons/icons';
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

/** The learner's battles on all lessons. */
export function BattleList() {
  const t = useTranslation();
  const tabs = TABS.map(({ key, label, empty, Icon, select }) => ({
    key,
    Icon,
    title: t(`global-user:battleMenu.${label}`),
    content: (
      <BattleListTab
        select={select}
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
