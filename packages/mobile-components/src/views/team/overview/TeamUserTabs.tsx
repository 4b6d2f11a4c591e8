import { filterInactiveUsers, sortByNbCapsules, sortByUsername } from '@meridane/core/team/lists';
import { getManagedUserList } from '@meridane/core/team/selectors';
import { StyleSheet, View } from 'react-native';
import { MUTED_TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { LongList } from '../../../components/lists/LongList';
import { useAppSelector } from '../../../components/state/hooks';
import { PageTabs } from '../../../components/tabs/PageTabs';
import { Text } from '../../../components/text/Text';
import { LINE_COLOR, ROW_HEIGHT, TeamUserRow } from './TeamUserRow';

const TABS = ['All', 'Top', 'Inactive'] as const;
const USERS_OF = { All: sortByUsername, Top: sortByNbCapsules, Inactive: filterInactiveUsers };

interface GroupProps {
  readonly selectedGroupId: string;
}

export function TeamUserTabs({ selectedGroupId }: GroupProps) {
  const t = useTranslation();
  const { mainColor } = useDesign();
  return (
    <PageTabs
      tabs={TABS.map((key) => ({
        key,
        title: t(`global-user:team.users.${key}`),
        content: <TeamUsersTab tab={key} selectedGroupId={selectedGroupId} />,
      }))}
      activeColor="black"
      inactiveColor="#d8d8d8"
      barStyle={styles.bar}
      lineStyle={{ height: 4, backgroundColor: mainColor }}
    />
  );
}

function TeamUsersTab({ tab, selectedGroupId }: GroupProps & { readonly tab: (typeof TABS)[number] }) {
  const t = useTranslation();
  const all = useAppSelector((state) => getManagedUserList(state, selectedGroupId));
  const users = USERS_OF[tab](all);
  if (!all?.length) return <Message title={t('global-user:team.summary.noUsersStats')} />;
  if (users.length === 0) {
    return (
      <Message
        title={t('global-user:team.users.noInactiveUsersMessage.title')}
        text={t('global-user:team.users.noInactiveUsersMessage.subTitle')}
      />
    );
  }
  return (
    <LongList
      testID={`team.users.${tab}`}
      data={users}
      keyExtractor={({ _userId }) => _userId}
      renderItem={({ item, index }) => (
        <TeamUserRow
          managedUser={item}
          selectedGroupId={selectedGroupId}
          index={index}
          ranked={tab === 'Top'}
          dated={tab === 'Inactive'}
        />
      )}
      rowHeight={ROW_HEIGHT}
      initialNumToRender={6}
      maxToRenderPerBatch={10}
    />
  );
}

function Message({ title, text }: { readonly title: string; readonly text?: string }) {
  const { mainColor } = useDesign();
  return (
    <View style={styles.message}>
      <Text style={[styles.title, { color: mainColor }]}>{title}</Text>
      {!!text && <Text style={styles.text}>{text}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: 40, borderTopWidth: 1, borderTopColor: LINE_COLOR, borderBottomColor: LINE_COLOR },
  message: { paddingHorizontal: 24, paddingVertical: 48, gap: 6 },
  title: { fontSize: 18, fontWeight: 'bold', textAlign: 'center' },
  text: { textAlign: 'center', color: MUTED_TEXT_COLOR },
});
