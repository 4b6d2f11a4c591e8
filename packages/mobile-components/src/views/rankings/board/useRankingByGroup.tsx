import { lookUp } from '@meridane/core/common/collection';
import { getUserGroupsWithRankingMode } from '@meridane/core/groups/selectors';
import { scoreboardOf, sortByScore } from '@meridane/core/lessons/ranking';
import { fetchScoresForGroup } from '@meridane/core/scores/thunks';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect, useState } from 'react';
import { UnlessFailed } from '../../../components/errors/UnlessFailed';
import { GroupPicker } from '../../../components/selects/pickers';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { reportOwnFault } from '../../../components/state/useRequest';
import type { Board } from './board';
import { AloneAtTheTop, Notice } from './notices';

export function useRankingByGroup(): Board {
  const dispatch = useAppDispatch();
  const groups = useAppSelector(getUserGroupsWithRankingMode);
  const [chosenId, setChosenId] = useState<string>();
  const group = groups.find(({ _id }) => _id === chosenId) ?? groups.at(0);
  const groupId = group?._id;
  const status = useAppSelector(({ score }) => score.status);
  const scores = useAppSelector(({ score }) => lookUp(score.scores, groupId));

  const fetch = useSteadyHandler((id: string) => {
    dispatch(fetchScoresForGroup(id)).subscribe({ error: reportOwnFault });
  });
  useEffect(() => {
    if (groupId) fetch(groupId);
  }, [fetch, groupId]);

  return {
    picker: (
      <GroupPicker
        groups={groups}
        currentGroup={group}
        onChoose={({ key }) => (key === groupId ? fetch(key) : setChosenId(key))}
      />
    ),
    entries: sortByScore(scoreboardOf(scores)),
    otherwise: !group ? (
      <Notice text="noResult" />
    ) : scores ? (
      <AloneAtTheTop />
    ) : (
      <UnlessFailed key={group._id} status={status} request={() => fetchScoresForGroup(group._id)} />
    ),
  };
}
