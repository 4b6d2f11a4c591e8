import { fetchManagedUserGroups } from '@meridane/core/groups/thunks';
import type { Thunk } from '@meridane/core/state/store';
import { fetchManagedUsers, fetchManagedUsersGlobalStats } from '@meridane/core/team/thunks';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { forkJoin, type Observable, share } from 'rxjs';
import { UnlessFailed } from '../../components/errors/UnlessFailed';
import { MenuOrBackHeader } from '../../components/headers/MenuOrBackHeader';
import { useTranslation } from '../../components/i18n/useTranslation';
import { useColumn } from '../../components/layout/column';
import { useAppSelector } from '../../components/state/hooks';
import type { ScreenProps } from '../../navigation/screenProps';
import { TeamGlobalSummary } from './overview/TeamGlobalSummary';
import { TeamGroupPicker } from './overview/TeamGroupPicker';
import { TeamUserTabs } from './overview/TeamUserTabs';
import { Awaited } from './shared/Awaited';

/** Each request goes on when the other one fails, or its slice would stay "loading". */
const fetchTeams = (): Thunk<Observable<unknown>> => (dispatch) =>
  forkJoin([
    dispatch(fetchManagedUsersGlobalStats()).pipe(share({ resetOnRefCountZero: false })),
    dispatch(fetchManagedUsers()).pipe(share({ resetOnRefCountZero: false })),
  ]);

/** A manager's report on the groups that they lead. */
export function TeamManagementRoot({ route }: ScreenProps<'TeamManagement' | 'TeamManagementRoot'>) {
  const t = useTranslation();
  const column = useColumn();
  const groups = useAppSelector(({ userGroups }) => userGroups.managedGroups);
  const managedStatus = useAppSelector(({ userGroups }) => userGroups.managedStatus);
  const [chosenId, setChosenId] = useState<string>();
  const group = groups.find(({ _id }) => _id === chosenId) ?? groups.at(0);
  return (
    <View style={styles.page}>
      <MenuOrBackHeader
        title={t('global-user:header.team')}
        showMenuButton={route.params?.fromMenu ?? true}
      />
      {group && groups.length > 1 && (
        <TeamGroupPicker groups={groups} selected={group} onChoose={setChosenId} />
      )}
      {group ? (
        <Awaited request={fetchTeams}>
          {() => (
            <View key={group._id} style={[styles.body, column]}>
              <TeamGlobalSummary selectedGroupId={group._id} />
              <TeamUserTabs selectedGroupId={group._id} />
            </View>
          )}
        </Awaited>
      ) : (
        <UnlessFailed status={managedStatus} request={fetchManagedUserGroups}>
          <TeamGlobalSummary />
        </UnlessFailed>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  body: { flex: 1 },
});
