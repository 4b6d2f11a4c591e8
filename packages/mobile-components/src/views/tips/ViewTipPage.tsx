/*
 * Looks up the tip named by the route in the store and shows it, or has MissingTip fetch it. The
 * fetched tip is never handed over directly: it reaches the page through the store, where getTip
 * then finds it.
 */
import { getTip } from '@meridane/core/tips/selectors';
import { fetchSingleTip } from '@meridane/core/tips/thunks';
import { useEffect, useState } from 'react';
import { useAppSelector } from '../../components/state/hooks';
import { useRequest } from '../../components/state/useRequest';
import type { ScreenProps } from '../../navigation/screenProps';
import { TipLoading } from './TipLoading';
import { TipNotFound } from './TipNotFound';
import { ViewTipScreen } from './viewer/ViewTipScreen';

/** One published tip. Another one starts afresh, also in the same place. */
export function ViewTipPage({ route }: ScreenProps<'ViewTipPage'>) {
  const { tipsCid } = route.params;
  const tip = useAppSelector((state) => getTip(state, tipsCid));
  return tip ? (
    <ViewTipScreen key={tipsCid} tip={tip} tipId={tip._id ?? tip.cid} />
  ) : (
    <MissingTip key={tipsCid} tipsCid={tipsCid} />
  );
}

/** Asks the server; a tip that comes takes this view's place. */
function MissingTip({ tipsCid }: { readonly tipsCid: string }) {
  const { send } = useRequest();
  const [hasAsked, setAsked] = useState(false);
  useEffect(() => {
    const end = () => setAsked(true);
    // Success and failure end the wait alike. If this view still stands after either, there is no
    // tip to show, and TipNotFound follows.
    send(fetchSingleTip(tipsCid), { error: end, complete: end });
  }, [send, tipsCid]);
  return hasAsked ? <TipNotFound /> : <TipLoading />;
}
