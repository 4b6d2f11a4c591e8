import { getCurrentEditedTip } from '@meridane/core/tips/editList';
import { fetchSingleTip } from '@meridane/core/tips/thunks';
import { useEffect, useState } from 'react';
import { useAppSelector } from '../../components/state/hooks';
import { useHasFocus } from '../../components/state/useHasFocus';
import { useRequest } from '../../components/state/useRequest';
import type { ContainerProps } from '../../navigation/screenProps';
import { TipLoading } from '../tips/TipLoading';
import { TipNotFound } from '../tips/TipNotFound';
import { EditTipsRoot } from './container/EditTipsRoot';

/** What the fetch brings is a learner's view of the tip, which can't be edited; the own tips may arrive meanwhile. */
function MissingTip({ tipsCid }: { readonly tipsCid: string }) {
  const { send } = useRequest();
  const [hasEnded, setEnded] = useState(false);
  useEffect(() => {
    const end = () => setEnded(true);
    return send(fetchSingleTip(tipsCid), { error: end, complete: end });
  }, [send, tipsCid]);
  return hasEnded ? <TipNotFound /> : <TipLoading />;
}

/** The editor of one of the user's own tips, with the pages inside it. */
export function TipsEdit({ route, children }: ContainerProps<'TipsEdit'>) {
  const { tipsCid, sourcePage } = route.params;
  const tip = useAppSelector((state) => getCurrentEditedTip(state, tipsCid));
  const hasFocus = useHasFocus();
  // An editor that has deleted its tip is still drawn while it slides away.
  if (!tip) return hasFocus ? <MissingTip key={tipsCid} tipsCid={tipsCid} /> : null;
  return (
    <EditTipsRoot key={tipsCid} tip={tip} sourcePage={sourcePage}>
      {children}
    </EditTipsRoot>
  );
}
