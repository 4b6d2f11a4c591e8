import { getTipFromActions, getTipsListFromActions } from '@meridane/core/timeline/entries';
import { getTip } from '@meridane/core/tips/selectors';
import { shallowEqual } from 'react-redux';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { TipsHorizontalList } from '../../../components/tips/TipsHorizontalList';
import { goToViewTip } from '../../../navigation/actions';
import { NewsTipContent, NewsTipContentLarge } from './newsTipContent';
import { cardPadding, type FeedWidgetProps, WidgetCard } from './WidgetCard';

export function TipsPublishedWidget(props: FeedWidgetProps) {
  // The actions' own copies are as old as the entry: nobody had seen the tips then.
  const tips = useAppSelector(
    (state) => getTipsListFromActions(props.actions).map((tip) => getTip(state, tip.cid) ?? tip),
    shallowEqual,
  );
  if (tips.length === 0) return null;
  const padding = cardPadding(props.isLarge);
  return (
    <WidgetCard {...props} heading="activity-tips-published">
      <TipsHorizontalList
        tips={tips}
        design={props.design}
        // The tips scroll out at the card's edges.
        style={{ marginLeft: -padding, marginRight: -padding }}
        contentContainerStyle={{ paddingLeft: padding - 6, paddingRight: props.isLarge ? 24 : 10 }}
      />
    </WidgetCard>
  );
}

export function TipsNewsPublishedWidget(props: FeedWidgetProps) {
  const dispatch = useAppDispatch();
  const published = getTipFromActions(props.actions);
  const tip = useAppSelector((state) => getTip(state, published?.cid)) ?? published;
  if (!tip) return null;
  const Content = props.isLarge ? NewsTipContentLarge : NewsTipContent;
  return (
    <WidgetCard
      {...props}
      heading="activity-tips-news-published"
      onPress={() => dispatch(goToViewTip(tip.cid))}
    >
      <Content tip={tip} design={props.design} />
    </WidgetCard>
  );
}
