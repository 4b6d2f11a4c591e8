import { isLoadingCategories } from '@meridane/core/categories/selectors';
import { isLoadingAnyLessons } from '@meridane/core/lessons/loading';
import type { RootState } from '@meridane/core/state/rootState';
import { isLoadingTips } from '@meridane/core/tips/selectors';
import { isLoadingTracks } from '@meridane/core/tracks/selectors';
import { StyleSheet } from 'react-native';
import { View } from '../components/animation/animatable';
import { useDesign } from '../components/design/useDesign';
import { IndeterminateProgressBar } from '../components/progress/IndeterminateProgressBar';
import { useAppSelector } from '../components/state/hooks';

/** Lists show that they load until they were first fetched; here that would last for as long as nobody is logged in. */
const isFetchingCategories = (state: RootState): boolean =>
  isLoadingCategories(state) && state.categories.status === 'loading';

const isLoading = (state: RootState): boolean =>
  isLoadingAnyLessons(state) || isLoadingTips(state) || isFetchingCategories(state) || isLoadingTracks(state);

/** The thin bar at the top while what the learner works with is fetched. */
export function GlobalLoadingBar() {
  const { mainColor } = useDesign();
  return (
    <View
      mounted={useAppSelector(isLoading)}
      animation="slideInDown"
      unmountAnimation="fadeOut"
      duration={375}
      pointerEvents="none"
      testID="loading.bar"
      style={styles.bar}
    >
      <IndeterminateProgressBar color={mainColor} />
    </View>
  );
}

const styles = StyleSheet.create({ bar: { position: 'absolute', top: 0, left: 0, right: 0 } });
