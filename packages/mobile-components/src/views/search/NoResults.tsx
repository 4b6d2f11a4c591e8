import { getMissingOwnLessonsStatus } from '@meridane/core/lessons/missing';
import { fetchAll } from '@meridane/core/sync/fetchAll';
import { UnlessFailed } from '../../components/errors/UnlessFailed';
import { NothingFound } from '../../components/notices/NothingFound';
import { useAppSelector } from '../../components/state/hooks';

/** No lesson was found, or none is known yet. */
export const NoResults = () => (
  <UnlessFailed status={useAppSelector(getMissingOwnLessonsStatus)} request={fetchAll}>
    <NothingFound />
  </UnlessFailed>
);
