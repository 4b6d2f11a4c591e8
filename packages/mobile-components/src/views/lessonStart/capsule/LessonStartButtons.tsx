/*
 * Turns the ways into a lesson, as listed by `waysInto`, into a column of buttons. The kind of a
 * way picks its icon and its thunk from BUTTONS, while the way itself brings the text. A press
 * dispatches the thunk, which may first change the learner's progress and then navigates or opens
 * the scan modal.
 */
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { isBattle } from '@meridane/core/lessons/traits';
import { showScanModal } from '@meridane/core/portals/scanModal';
import { retryLesson, startLesson } from '@meridane/core/progress/run';
import type { Thunk } from '@meridane/core/state/store';
import { StyleSheet, View } from 'react-native';
import { ActionButton } from '../../../components/buttons/ActionButton';
import { STARTING_TIME } from '../../../components/buttons/usePress';
import { useDesign } from '../../../components/design/useDesign';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { useTranslation } from '../../../components/i18n/useTranslation';
import type { IconComponent } from '../../../components/icons/iconProps';
import { BattleIcon, LessonsIcon, RetryIcon } from '../../../components/icons/icons';
import { PlayIcon } from '../../../components/icons/playerIcons';
import { useAppDispatch } from '../../../components/state/hooks';
import { goToDiagnostic, goToLesson } from '../../../navigation/lessonActions';
import type { LessonProps } from '../card/LessonHeading';
import { DiagnosticIcon, ScanIcon } from './icons';
import { type Way, waysInto } from './ways';

/**
 * `soloMode` is true for a battle lesson and false for any other, so the play, restart and revise
 * buttons of a battle never open it as a battle.
 */
const openAlone = (lesson: JoinedLesson): Thunk => goToLesson(lesson, { soloMode: isBattle(lesson) });

/**
 * The start is dispatched before the navigation, so the lesson opens after its run has been asked
 * for. The user profile is read at the moment of the press, not when the button was rendered.
 */
const startAndOpen =
  (lesson: JoinedLesson): Thunk =>
  (dispatch, getState) => {
    dispatch(startLesson(getState().userProfile, lesson));
    dispatch(openAlone(lesson));
  };

/**
 * `retryLesson` needs the record of the earlier run. If there is none, the retry is skipped and
 * the lesson just opens.
 */
const restartAndOpen =
  (lesson: JoinedLesson): Thunk =>
  (dispatch) => {
    if (lesson.lessonActive) dispatch(retryLesson(lesson, lesson.lessonActive));
    dispatch(openAlone(lesson));
  };

/**
 * Keyed by `Way['kind']`, so a new kind in `ways.ts` doesn't compile until it has an icon and an
 * action here. `battle` opens the lesson without `soloMode`. `revise` shares its action with
 * `play`: it starts the lesson but doesn't go through `retryLesson`.
 */
const BUTTONS: Readonly<Record<Way['kind'], { Icon: IconComponent; act: (lesson: JoinedLesson) => Thunk }>> =
  {
    scan: { Icon: ScanIcon, act: () => showScanModal() },
    battle: { Icon: BattleIcon, act: (lesson) => goToLesson(lesson) },
    play: { Icon: PlayIcon, act: startAndOpen },
    restart: { Icon: RetryIcon, act: restartAndOpen },
    revise: { Icon: LessonsIcon, act: startAndOpen },
    diagnostic: { Icon: DiagnosticIcon, act: goToDiagnostic },
  };

export function LessonStartButtons({ lesson, needsCode }: LessonProps & { readonly needsCode: boolean }) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { mainColor, mainColorText } = useDesign();
  // The kind can serve as key because `waysInto` gives each kind at most once.
  return (
    <View style={styles.column}>
      {waysInto(lesson, needsCode).map(({ kind, text }) => (
        <ActionButton
          key={kind}
          text={t(text)}
          Icon={BUTTONS[kind].Icon}
          bgColor={mainColor}
          textColor={mainColorText}
          debounceTime={STARTING_TIME}
          onPress={() => dispatch(BUTTONS[kind].act(lesson))}
          btnStyle={styles.button}
          iconStyle={styles.icon}
          textStyle={styles.text}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { paddingTop: 12, paddingBottom: 20, alignItems: 'center', gap: 10 },
  button: { width: 260, height: 42, paddingHorizontal: 10, borderRadius: 21, ...ELEVATION_STYLES.lvl1 },
  icon: { width: 20, height: 20 },
  text: { fontSize: 18 },
});
