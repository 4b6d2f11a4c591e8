import { startBattle } from '@meridane/core/battles/thunks';
import type { LessonRecord } from '@meridane/core/lessons/records';
import type { LessonUser } from '@meridane/core/users/peopleRecords';
import { getForumName } from '@meridane/core/users/selectors';
import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { useDesign } from '../../../components/design/useDesign';
import type { Progress } from '../../../components/drawings/progress';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { Triangle } from '../../../components/selects/Triangle';
import { useAppDispatch, useAppSelector } from '../../../components/state/hooks';
import { lighter } from '../parts/look';
import { VersusUserCard } from '../parts/VersusUserCard';
import { useFaceOff } from './useFaceOff';

interface Size {
  readonly width: number;
  readonly height: number;
}

/** Two blocks from above and below, whose slanted edges meet across the middle. */
function Blocks({ progress, width, height }: Size & { readonly progress: Progress }) {
  const { mainColor } = useDesign();
  const light = lighter(mainColor);
  const falling = useAnimatedStyle(() => ({ transform: [{ translateY: (progress.get() * height) / 1.34 }] }));
  const rising = useAnimatedStyle(() => ({ transform: [{ translateY: (-progress.get() * height) / 1.53 }] }));
  const slant = { width, height: height / 3.25 };
  return (
    <>
      <Animated.View style={[styles.block, { top: -height }, falling]}>
        <View style={{ height: 0.6 * height + 1, marginBottom: -1, backgroundColor: mainColor }} />
        <Triangle direction="up-left" color={mainColor} {...slant} />
      </Animated.View>
      <Animated.View style={[styles.block, { top: height }, rising]}>
        <Triangle direction="down-right" color={light} {...slant} />
        <View style={{ height: 0.6 * height + 1, marginTop: -1, backgroundColor: light }} />
      </Animated.View>
    </>
  );
}

interface CornerProps {
  readonly progress: Progress;
  readonly side: 'top' | 'bottom';
  readonly children: ReactNode;
}

function Corner({ progress, side, children }: CornerProps) {
  const from = side === 'top' ? -100 : 100;
  const entering = useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [{ translateX: from * (1 - progress.get()) }],
  }));
  return <Animated.View style={[styles.corner, { [side]: 0 }, entering]}>{children}</Animated.View>;
}

interface StartBattleButtonProps {
  readonly progress: Progress;
  readonly onPress: () => void;
}

function StartBattleButton({ progress, onPress }: StartBattleButtonProps) {
  const t = useTranslation();
  const popping = useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [{ scale: progress.get() }],
  }));
  return (
    <Animated.View style={popping}>
      <ActionButton
        text={t('global-user:lesson.battle.start')}
        onPress={onPress}
        btnStyle={styles.start}
        textStyle={styles.startText}
      />
    </Animated.View>
  );
}

interface VersusScreenProps extends Size {
  readonly lesson: LessonRecord;
  readonly selectedUser: LessonUser;
  readonly onBattleSelected: (battleId: string) => void;
}

/** The two face each other; its button makes the battle. It covers its parent, whose size it is told. */
export function VersusScreen({ lesson, selectedUser, onBattleSelected, width, height }: VersusScreenProps) {
  const dispatch = useAppDispatch();
  const { mainColor } = useDesign();
  const name = useAppSelector(getForumName);
  const points = useAppSelector(({ userProfile }) => userProfile.points);
  const [battleId, setBattleId] = useState<string>();
  const { blocks, learner, opponent, button, animationEnd } = useFaceOff(!!battleId, () => {
    if (battleId) onBattleSelected(battleId);
  });
  // A second press can come before the screen is drawn again.
  const isStarted = useRef(false);
  const start = () => {
    if (isStarted.current) return;
    isStarted.current = true;
    setBattleId(dispatch(startBattle(lesson, selectedUser)).clientId);
  };
  const isCovered = animationEnd || !!battleId;
  return (
    <View style={[StyleSheet.absoluteFill, styles.screen, isCovered && { backgroundColor: mainColor }]}>
      <Blocks progress={blocks} width={width} height={height} />
      <Corner progress={learner} side="top">
        <VersusUserCard user={{ points }} name={name} color={lighter(mainColor)} />
      </Corner>
      <Corner progress={opponent} side="bottom">
        <VersusUserCard user={selectedUser} color={mainColor} />
      </Corner>
      <StartBattleButton progress={button} onPress={start} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { alignItems: 'center', justifyContent: 'center' },
  block: { position: 'absolute', left: 0, right: 0 },
  corner: { position: 'absolute', left: 0, right: 0, height: '45%', justifyContent: 'center' },
  start: { width: 220, height: 50, borderRadius: 25, ...ELEVATION_STYLES.lvl2 },
  startText: { fontSize: 18, fontWeight: 'bold' },
});
