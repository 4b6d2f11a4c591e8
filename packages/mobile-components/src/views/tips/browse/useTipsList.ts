import { alpha } from '@meridane/core/design/colors';
import { isLoadingTips } from '@meridane/core/tips/selectors';
import { refreshTips } from '@meridane/core/tips/thunks';
import { useDesign } from '../../../components/design/useDesign';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { reportOwnFault } from '../../../components/state/useRequest';

/** What every list of tips hands its `LongList`: the tinted ground, and the pull that fetches them all anew. */
export function useTipsList() {
  const dispatch = useAppDispatch();
  const { mainColor } = useDesign();
  return {
    style: { flex: 1, backgroundColor: alpha(mainColor, 0.06) },
    isRefreshing: useAppSelector(isLoadingTips),
    onRefresh: () => void dispatch(refreshTips()).subscribe({ error: reportOwnFault }),
  };
}
