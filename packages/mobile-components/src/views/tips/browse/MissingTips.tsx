import { getMissingTipsStatus } from '@meridane/core/tips/selectors';
import { fetchTips } from '@meridane/core/tips/thunks';
import type { ReactNode } from 'react';
import { UnlessFailed } from '../../../components/errors/UnlessFailed';
import { useAppSelector } from '../../../components/state/hooks';

/** Stands where there is no tip to show, and tells when that is not known yet. */
export const MissingTips = ({ children }: { readonly children?: ReactNode }) => (
  <UnlessFailed status={useAppSelector(getMissingTipsStatus)} request={fetchTips}>
    {children}
  </UnlessFailed>
);
