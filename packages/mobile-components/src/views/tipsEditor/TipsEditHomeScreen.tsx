import { getTipsTimeline } from '@meridane/core/tips/film/timeline';
import { resting } from '../../components/state/RestWhenCovered';
import type { ScreenProps } from '../../navigation/screenProps';
import { useBackToOwnTips } from './backToOwnTips';
import { useEditedTip } from './editedTip';
import { EmptyFilm } from './home/EmptyFilm';
import { TimelineHome } from './home/TimelineHome';

function TipsEditHomePage({ route }: ScreenProps<'TipsEditHome'>) {
  const tip = useEditedTip();
  useBackToOwnTips();
  const timeline = getTipsTimeline(tip);
  if (!timeline?.length) return <EmptyFilm tipsCid={tip.cid} />;
  return <TimelineHome key={JSON.stringify(timeline)} currentTip={tip} arrival={route.params} />;
}

/** The first step of a video tip. Only another cut builds it anew: a saved text or a finished upload does not. */
export const TipsEditHomeScreen = resting(TipsEditHomePage);
