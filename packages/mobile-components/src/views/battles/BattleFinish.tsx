import { finishLmsSession } from '@meridane/core/activity/lmsReport';
import { fetchBattle } from '@meridane/core/battles/thunks';
import { headerHeight } from '@meridane/core/context/layout';
import { finishLesson } from '@meridane/core/progress/run';
import { getForumName } from '@meridane/core/users/selectors';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { ActionButton } from '../../components/buttons/ActionButton';
import { useDesign } from '../../components/design/useDesign';
import { useNoEdgeSwipe } from '../../components/device/edgeSwipe';
import { useGround } from '../../components/device/ground';
import { through, usePlayLoop } from '../../components/drawings/progress';
import { useTranslation } from '../../components/i18n/useTranslation';
import { LessonTitleHeader } from '../../components/lessonHeader/LessonTitleHeader';
import { Announcement } from '../../components/notices/Announcement';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';
import { usePoll } from '../../components/state/usePoll';
import { suggestContent } from '../../navigation/actions';
import { closeLesson } from '../../navigation/lessonActions';
import { BattleArea } from './parts/BattleArea';
import { TrianglePanel } from './parts/icons';
import { lighter } from './parts/look';
import { useArrival } from './parts/useArrival';
import { type BattlePlay, usePlayers } from './parts/usePlayers';
import { VersusUserCard } from './parts/VersusUserCard';

const AWAITING_COLOR = '#a2a2a2';
const LOOK_INTERVAL = 2000;

function Outcome({ lead }: { readonly lead: number }) {
  const t = useTranslation();
  const outcome = lead > 0 ? 'victory' : lead < 0 ? 'loose' : 'equality';
  return <Announcement text={t(`global-user:lesson.battle.${outcome}`)} style={styles.outcome} />;
}

function AwaitingOpponentResult({ color }: { readonly color: string }) {
  const t = useTranslation();
  const beat = usePlayLoop(1400);
  const pulsing = useAnimatedStyle(() => ({
    transform: [{ scale: through(beat, [0, 0.5, 1], [1, 1.05, 1]) }],
  }));
  return (
    <Animated.View style={pulsing}>
      <Announcement
        text={t('global-user:lesson.battle.awaitingOpponentResult')}
        style={[styles.awaiting, { color }]}
      />
    </Animated.View>
  );
}

function WaysOut() {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const isEmbedded = useAppSelector(({ appContext }) => appContext.integrationType === 'sco-lesson');
  const finish = () => {
    if (isEmbedded) dispatch(finishLmsSession());
    dispatch(closeLesson(navigation));
  };
  const look = { btnStyle: styles.button, textNbOfLines: 2 };
  return (
    <View style={styles.buttons}>
      <ActionButton {...look} text={t('global-user:lesson.battle.finish')} onPress={finish} />
      <ActionButton
        {...look}
        text={t('global-user:lesson.battle.suggestQuizz')}
        onPress={() => dispatch(suggestContent())}
      />
    </View>
  );
}

/** Closes the learner's side, and watches the opponent's until it can tell who has won. */
export function BattleFinish({ lesson, lessonActive, battleId }: BattlePlay) {
  const dispatch = useAppDispatch();
  const { mainColor, mainColorText } = useDesign();
  const name = useAppSelector(getForumName);
  const points = useAppSelector(({ userProfile }) => userProfile.points);
  const { learner, opponent } = usePlayers(battleId, lesson);

  // Without the lesson: a battle's result never comes from outside the app.
  const finish = useSteadyHandler(() => dispatch(finishLesson({ lessonActive })));
  // Before the first frame, which then has the points for the whole lesson.
  useLayoutEffect(() => finish(), [finish]);
  usePoll(() => fetchBattle(battleId), { interval: LOOK_INTERVAL });

  const way = useWindowDimensions().height - headerHeight;
  const arrived = useArrival();
  const rising = useAnimatedStyle(() => ({ transform: [{ translateY: (1 - arrived.get()) * way }] }));
  const falling = useAnimatedStyle(() => ({ transform: [{ translateY: (arrived.get() - 1) * way }] }));
  const opponentColor = opponent.isDone ? lighter(mainColor) : AWAITING_COLOR;
  useGround({ bottom: opponentColor });
  useNoEdgeSwipe();
  return (
    <View style={styles.screen}>
      <LessonTitleHeader lesson={{ title: lesson.title, lessonActive }} />
      <BattleArea>
        <Animated.View style={[styles.upper, { backgroundColor: mainColor }, rising]}>
          <View style={styles.player}>
            {opponent.isDone && <Outcome lead={learner.won - opponent.won} />}
            <VersusUserCard
              me
              user={{ points }}
              name={name}
              color={mainColorText}
              hasStartedBattle={learner.hasStarted}
              points={learner.won}
            />
          </View>
          <TrianglePanel fill={opponentColor} style={styles.slant} />
        </Animated.View>
        <Animated.View style={[styles.lower, { backgroundColor: opponentColor }, falling]}>
          <View style={styles.player}>
            <VersusUserCard
              user={opponent}
              color={mainColorText}
              hasStartedBattle={opponent.hasStarted}
              points={opponent.won}
            />
            {!opponent.isDone && <AwaitingOpponentResult color={mainColorText} />}
          </View>
          <WaysOut />
        </Animated.View>
      </BattleArea>
    </View>
  );
}

const panel = { position: 'absolute', left: 0, right: 0 } as const;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: 'white' },
  upper: { ...panel, top: 0, bottom: '50%', marginBottom: -10 },
  lower: { ...panel, top: '50%', bottom: 0, marginTop: 10 },
  player: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  slant: { flex: 0.4 },
  outcome: { margin: 10, fontSize: 18, fontWeight: 'bold', textAlign: 'center', color: 'white' },
  awaiting: { marginTop: 10, paddingHorizontal: 28, fontSize: 14, textAlign: 'center' },
  buttons: { height: 60, flexDirection: 'row', justifyContent: 'space-evenly' },
  button: { width: 150, height: 50, paddingHorizontal: 8, borderRadius: 10 },
});
