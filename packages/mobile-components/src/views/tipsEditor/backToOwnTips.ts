import { useBackButton } from '../../components/device/useBackButton';
import { useAppDispatch } from '../../components/state/hooks';
import { goToOwnTips } from '../../navigation/tipsActions';

/** The phone's back button leads from an editor's first step to the author's list. */
export function useBackToOwnTips(): void {
  const dispatch = useAppDispatch();
  useBackButton(() => dispatch(goToOwnTips()));
}
