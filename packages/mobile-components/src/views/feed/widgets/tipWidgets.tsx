import { getTipFromActions, getTipsListFromActions } from '@meridane/core/timeline/entries';
import { useAppDispatch } from '../../../components/state/hooks';
import { TipsHorizontalList } from '../../../components/tips/TipsHorizontalList';
import { goToViewTip } from '../../../navigation/actions';
import { NewsTipContent, NewsTipContentLarge } from './newsTipContent';
import { cardPadding, type FeedWidgetProps, WidgetCard } from './WidgetCard';

export function TipsPublishedWidget(props: FeedWidgetProps) {
  const tips = getTipsListFromActions(props.actions);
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
  const tip = getTipFromActions(props.actions);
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
