import type { UserGroupRecord } from '@meridane/core/groups/records';
import type { LoadStatus } from '@meridane/core/state/status';
import type { Thunk } from '@meridane/core/state/store';
import { fetchNewTimelineActions, findOlderFeedEntries } from '@meridane/core/timeline/thunks';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect, useState } from 'react';
import { type Observable, tap } from 'rxjs';
import { UnlessFailed } from '../../../components/errors/UnlessFailed';
import { useAppSelector } from '../../../components/state/hooks';
import { useRequest } from '../../../components/state/useRequest';
import { EmptyFluxMessage } from './EmptyFluxMessage';

interface EmptyFeedProps {
  readonly currentGroup?: UserGroupRecord;
  readonly postInCommunityAllowed: boolean;
  readonly isFocused: boolean;
}

/** Says that nothing has happened only when that is known: a group's last entry may lie many pages down. */
export function EmptyFeed({ isFocused, ...message }: EmptyFeedProps) {
  const newest = useAppSelector(({ timelineActions }) => timelineActions.status ?? 'loading');
  const [older, setOlder] = useState<LoadStatus>('loading');
  const { send, isRunning } = useRequest();
  const search = (): Thunk<Observable<unknown>> => (dispatch) =>
    dispatch(findOlderFeedEntries()).pipe(
      tap({
        subscribe: () => setOlder('loading'),
        error: () => setOlder('loading-error'),
        complete: () => setOlder('loading-success'),
      }),
    );
  const start = useSteadyHandler(() => {
    // One that is under way follows the choice of another group.
    if (!isRunning) send(search());
  });
  const hasNewest = useAppSelector(({ timelineActions }) => timelineActions.hasFetchNewActions);
  const canStart = isFocused && hasNewest && newest !== 'loading-error';
  const groupId = message.currentGroup?._id;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each group is searched for
  useEffect(() => {
    if (canStart) start();
  }, [canStart, groupId, start]);

  return (
    <UnlessFailed status={newest} request={fetchNewTimelineActions}>
      <UnlessFailed status={older} request={search}>
        <EmptyFluxMessage {...message} />
      </UnlessFailed>
    </UnlessFailed>
  );
}
