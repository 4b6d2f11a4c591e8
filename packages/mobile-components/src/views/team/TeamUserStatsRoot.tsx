import { selectTracksStatsFromSearch } from '@meridane/core/team/lists';
import { getManagedUser } from '@meridane/core/team/selectors';
import { fetchManagedUserStats, fetchManagedUsers } from '@meridane/core/team/thunks';
import { useState } from 'react';
import { EMPTY } from 'rxjs';
import { PAGE_COLOR } from '../../components/design/colors';
import { Page } from '../../components/frames/Page';
import { useTranslation } from '../../components/i18n/useTranslation';
import { useAppSelector } from '../../components/state/hooks';
import { useRequestOnMount } from '../../components/state/useRequest';
import type { ScreenProps } from '../../navigation/screenProps';
import { Awaited } from './shared/Awaited';
import { TeamUserStatsHeader } from './user/TeamUserStatsHeader';
import { TrackStatsList } from './user/TrackStatsList';

/** A manager's report on one user. Opened again for another one, it keeps nothing of the first. */
export function TeamUserStatsRoot({ route }: ScreenProps<'TeamUserStatsRoot'>) {
  const { groupId, userId } = route.params;
  return <Report key={`${groupId} ${userId}`} groupId={groupId} userId={userId} />;
}

function Report({ groupId, userId }: { readonly groupId: string; readonly userId: string }) {
  const t = useTranslation();
  const user = useAppSelector((state) => getManagedUser(state, groupId, userId));
  const [text, setText] = useState('');
  const isSearching = text.length > 1;
  useRequestOnMount(() => (user ? () => EMPTY : fetchManagedUsers()));
  return (
    <Page color={PAGE_COLOR}>
      <TeamUserStatsHeader
        title={t('global-user:header.teamUser')}
        placeholder={t('global-user:team.users.searchPlaceholder')}
        text={text}
        onSearch={setText}
      />
      <Awaited request={() => fetchManagedUserStats(groupId, userId)}>
        {({ body }) => (
          <TrackStatsList
            managedUser={user}
            tracksStats={selectTracksStatsFromSearch(body?.stats, isSearching ? text : '')}
            isSearching={isSearching}
          />
        )}
      </Awaited>
    </Page>
  );
}
