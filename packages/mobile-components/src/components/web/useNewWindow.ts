import { linkPressed } from '@meridane/core/context/actions';
import { useAppDispatch } from '../state/hooks';

/** For links of a page that ask for a window of their own. */
export function useNewWindow(): (address: string) => void {
  const dispatch = useAppDispatch();
  return (address) => dispatch(linkPressed(address));
}
