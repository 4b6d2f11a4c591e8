import type { Design } from '@meridane/core/design/records';
import type { Dispatch } from '@meridane/core/state/store';
import { getActiveTips } from '@meridane/core/tips/activeTips';
import { moodChange } from '@meridane/core/tips/moods';
import type { ActiveTipsRecord, Mood, TipMoods, TipRecord } from '@meridane/core/tips/records';
import { getTipsUserMetrics } from '@meridane/core/tips/selectors';
import { addTipsMetricsAction } from '@meridane/core/tips/thunks';
import { memo, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { FlipCard } from '../cards/FlipCard';
import { useAppDispatch, useAppSelector } from '../state/hooks';
import { TipsCardBack } from './TipsCardBack';
import { TipsCardFront } from './TipsCardFront';

interface TipsViewItemProps {
  readonly tip: TipRecord;
  readonly design: Pick<Design, 'mainColor' | 'mainColorText'>;
  /** Without it, a press opens the tip. */
  readonly onPress?: (tip: TipRecord) => void;
  readonly style?: StyleProp<ViewStyle>;
}

interface UnboundTipsViewItemProps extends TipsViewItemProps {
  readonly activeTips?: ActiveTipsRecord;
  readonly tipsUserMetrics: TipMoods | null;
  readonly dispatch: Dispatch;
}

/** The card for owners that hold the learner's viewing and moods themselves. */
export function UnboundTipsViewItem({
  tip,
  design,
  onPress,
  style,
  activeTips,
  tipsUserMetrics,
  dispatch,
}: UnboundTipsViewItemProps) {
  const [isFlipped, setFlipped] = useState(false);
  // Most cards of a list are never turned over: the back is made when it is first asked for.
  const [hasBack, setHasBack] = useState(false);

  const flip = () => {
    setHasBack(true);
    setFlipped(!isFlipped);
  };
  const changeMood = (moodType: Mood) => {
    if (tip._id) dispatch(addTipsMetricsAction(moodChange(tip._id, tipsUserMetrics, moodType)));
  };

  return (
    <FlipCard
      isFlipped={isFlipped}
      style={style}
      front={
        <TipsCardFront
          tip={tip}
          design={design}
          activeTips={activeTips}
          tipsUserMetrics={tipsUserMetrics}
          onPress={onPress}
          onBottomBarPress={flip}
        />
      }
      back={
        <TipsCardBack
          isVisible={hasBack}
          tip={tip}
          tipsUserMetrics={tipsUserMetrics}
          onMoodPress={changeMood}
          onFlipPress={flip}
        />
      }
    />
  );
}

/** A tip as a card that turns over, to be rated on its back. */
export const TipsViewItem = memo(function TipsViewItem(props: TipsViewItemProps) {
  const { _id } = props.tip;
  return (
    <UnboundTipsViewItem
      {...props}
      activeTips={useAppSelector((state) => getActiveTips(state, _id))}
      tipsUserMetrics={useAppSelector((state) => getTipsUserMetrics(state, _id))}
      dispatch={useAppDispatch()}
    />
  );
});
