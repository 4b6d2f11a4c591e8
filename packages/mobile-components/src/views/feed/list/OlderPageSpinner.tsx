import {
  canFetchMoreOldTimelineActions,
  isLoadingOldTimelineActions,
} from '@meridane/core/timeline/selectors';
import { Animated, StyleSheet } from 'react-native';
import { useOpacityAnimation } from '../../../components/animation/toggle';
import { useDesign } from '../../../components/design/useDesign';
import { CubeGrid } from '../../../components/progress/CubeGrid';
import { useAppSelector } from '../../../components/state/hooks';

const SIZE = 30;

/** Keeps its room below the last entry, so that the list's end does not move when it shows. */
export function OlderPageSpinner() {
  const { mainColor } = useDesign();
  const isLoading = useAppSelector(
    (state) => isLoadingOldTimelineActions(state) && canFetchMoreOldTimelineActions(state),
  );
  const fade = useOpacityAnimation({ trigger: isLoading, from: 0, to: 1 });
  return (
    <Animated.View style={[styles.footer, fade]}>
      <CubeGrid size={SIZE} color={mainColor} isPaused={!isLoading} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({ footer: { height: SIZE, alignItems: 'center' } });
