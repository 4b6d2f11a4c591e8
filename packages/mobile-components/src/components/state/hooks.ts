import type { RootState } from '@meridane/core/state/rootState';
import type { Dispatch } from '@meridane/core/state/store';
import { useDispatch, useSelector } from 'react-redux';

/** What a component reads of the state; it draws again only when that has changed. */
export const useAppSelector = useSelector.withTypes<RootState>();

export const useAppDispatch = useDispatch.withTypes<Dispatch>();
