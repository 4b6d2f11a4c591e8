import { headerHeight } from '@meridane/core/context/layout';
import { getLessonFromId } from '@meridane/core/lessons/selectors';
import type { LessonUser } from '@meridane/core/users/peopleRecords';
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useDesign } from '../../../components/design/useDesign';
import { useGround } from '../../../components/device/ground';
import { Unreachable } from '../../../components/layout/Unreachable';
import { LessonTitleHeader } from '../../../components/lessonHeader/LessonTitleHeader';
import { useAppSelector } from '../../../components/state/hooks';
import { OpponentFinder } from '../finder/OpponentFinder';
import { BattleArea } from '../parts/BattleArea';
import { lighter, SOLO_HEIGHT } from '../parts/look';
import { useArrival } from '../parts/useArrival';
import { VersusScreen } from '../versus/VersusScreen';
import { BattleMode, SoloModeButton } from './modeButtons';

interface BattleModeScreenProps {
  readonly lessonId: string;
  readonly onBattleSelected: (battleId: string) => void;
  readonly onSelectSolo: () => void;
}

/** Against somebody, or alone. */
export function BattleModeScreen({ lessonId, onBattleSelected, onSelectSolo }: BattleModeScreenProps) {
  const { mainColor, mainColorText, secondaryColor } = useDesign();
  const lesson = useAppSelector((state) => getLessonFromId(state, lessonId));
  const [selectedUser, setSelectedUser] = useState<LessonUser>();
  useGround({ bottom: lighter(selectedUser ? mainColor : secondaryColor) });
  const screen = useWindowDimensions();
  const [measured, setMeasured] = useState<{ readonly width: number; readonly height: number }>();
  const { width, height } = measured ?? { width: screen.width, height: screen.height - headerHeight };

  const opened = useArrival(75);
  const upper = useAnimatedStyle(() => ({ height: height / 2 + opened.get() * (height / 2 - SOLO_HEIGHT) }));
  const leaving = useAnimatedStyle(() => ({ transform: [{ translateX: opened.get() * width }] }));
  const arriving = useAnimatedStyle(() => ({ transform: [{ translateX: (1 - opened.get()) * width }] }));
  if (!lesson) return null;
  return (
    <View style={[styles.screen, { backgroundColor: lighter(mainColorText) }]}>
      <LessonTitleHeader lesson={lesson} />
      <BattleArea
        // A page that is covered measures nothing.
        onLayout={({ nativeEvent: { layout } }) => layout.height > 0 && setMeasured(layout)}
        style={{ backgroundColor: lighter(mainColor) }}
      >
        <Animated.View style={upper}>
          <Animated.View style={[StyleSheet.absoluteFill, leaving]}>
            <BattleMode />
          </Animated.View>
          <Animated.View style={[StyleSheet.absoluteFill, arriving]}>
            <Unreachable when={!!selectedUser}>
              <OpponentFinder {...{ lessonId, onBattleSelected }} onUserSelected={setSelectedUser} />
            </Unreachable>
          </Animated.View>
        </Animated.View>
        {selectedUser ? (
          <VersusScreen {...{ lesson, selectedUser, onBattleSelected, width, height }} />
        ) : (
          <SoloModeButton onPress={onSelectSolo} />
        )}
      </BattleArea>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
