import { toggleCgusDisplay } from '@meridane/core/session/actions';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';
import { TermsOfUseModal } from './TermsOfUseModal';

/** A new version of the terms waits to be accepted. */
export const TermsToAccept = () => (
  <TermsOfUseModal tosVersion={useAppSelector(({ appContext }) => appContext.tosVersion)} />
);

/** The settings have asked for the terms. */
export function TermsToRead() {
  const dispatch = useAppDispatch();
  return <TermsOfUseModal readOnly close={() => dispatch(toggleCgusDisplay())} />;
}
