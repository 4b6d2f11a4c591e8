/*
 * Shows a coloured card with the number of live sessions and a moving drawing, and opens their
 * page on a press. The sessions are requested once the widget mounts, and the count is then read
 * from the store. With a count of 0 there is no card, yet the component stays mounted and appears
 * as soon as the count changes.
 */
import { isLargeScreen } from '@meridane/core/context/layout';
import { countListedLiveSessions } from '@meridane/core/liveSessions/selectors';
import { refreshLessonSessions } from '@meridane/core/liveSessions/thunks';
import { useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { useReducedMotion } from '../../../components/animation/useReducedMotion';
import { OpacityTouchable } from '../../../components/buttons/OpacityTouchable';
import { LIVE_ROUND, LiveAnimation } from '../../../components/drawings/live';
import { usePlayLoop } from '../../../components/drawings/progress';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { useRequestOnMount } from '../../../components/state/useRequest';
import { Text } from '../../../components/text/Text';
import { goToLiveSessions } from '../../../navigation/actions';
import { TopInSight } from './topInSight';
import type { WidgetProps } from './widget';

/**
 * A component of its own, so that a change of the context or of the motion setting draws only this
 * picture again and not the whole card.
 */
function Microphone() {
  const isInSight = useContext(TopInSight);
  const mayMove = !useReducedMotion();
  // The loop plays only while the context says that the top is in sight and the user has not asked
  // for reduced motion; both are needed. The hook is called in either case and gets the answer as
  // an argument, since hooks may not be skipped.
  return <LiveAnimation progress={usePlayLoop(LIVE_ROUND, isInSight && mayMove)} size={60} />;
}

/** Says how many live sessions there are, and leads to them. */
export function LiveSessionsWidget({ design: { mainColor, mainColorText }, containerStyle }: WidgetProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  // Must run before the early return below: as long as the count is 0, it is this request that can
  // bring the first sessions.
  useRequestOnMount(refreshLessonSessions);
  const count = useAppSelector(countListedLiveSessions);
  const isLarge = useAppSelector(isLargeScreen);
  if (count === 0) return null;
  // Both texts take the colour that the design pairs with its main colour, which is the background
  // here.
  const color = { color: mainColorText };
  return (
    <View style={containerStyle}>
      <OpacityTouchable
        onPress={() => dispatch(goToLiveSessions())}
        style={[styles.card, isLarge && styles.large, { backgroundColor: mainColor }]}
      >
        <View style={styles.texts}>
          <Text style={[styles.count, color]}>{`${count} ${t('global-user:liveSession', { count })}`}</Text>
          <Text numberOfLines={2} style={[styles.description, color]}>
            {t('global-user:liveWidgetDescription')}
          </Text>
        </View>
        <Microphone />
      </OpacityTouchable>
    </View>
  );
}

/**
 * On a large screen alignSelf ends the stretching, so the card is as wide as its content but at
 * least 400. The texts grow and shrink from their natural width, where flex: 1 would start from 0;
 * a long description therefore wraps beside the drawing and does not push it out.
 */
const styles = StyleSheet.create({
  card: {
    height: 80,
    paddingHorizontal: 20,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 5,
    ...ELEVATION_STYLES.lvl3,
  },
  large: { alignSelf: 'center', minWidth: 400 },
  texts: { flexGrow: 1, flexShrink: 1, gap: 3, marginRight: 12 },
  count: { fontSize: 16, fontWeight: 'bold' },
  description: { fontSize: 13 },
});
