import { headerHeight } from '@meridane/core/context/layout';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { hidePortal, PORTALS, showPortal } from '@meridane/core/portals/portals';
import type { ActiveLesson } from '@meridane/core/progress/records';
import { isAchieved } from '@meridane/core/progress/score';
import type { RootState } from '@meridane/core/state/rootState';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { closeLesson } from '../../navigation/lessonActions';
import { ConfirmCloseButton } from '../buttons/ConfirmCloseButton';
import { useTranslation } from '../i18n/useTranslation';
import { useAppDispatch, useAppSelector } from '../state/hooks';

const WITHOUT_WAY_OUT: readonly unknown[] = ['sco-lesson', 'sco-track', 'preview'];

/** A run that is embedded in another platform, or a preview, has nothing but its lesson. */
export const canLeaveLesson = ({ appContext }: RootState): boolean =>
  !WITHOUT_WAY_OUT.includes(appContext.integrationType);

interface LessonCloseButtonProps {
  readonly lesson: Pick<JoinedLesson, 'lessonActive'> | undefined;
  /** The lesson's own unless given. */
  readonly lessonActive?: ActiveLesson;
  /** Takes the place of asking and closing. */
  readonly onPress?: () => void;
  readonly style?: StyleProp<ViewStyle>;
  readonly iconColor?: string;
}

/** The cross in a lesson's header, where the lesson may be left. It asks first unless the lesson is done. */
export function LessonCloseButton({
  lesson,
  lessonActive,
  onPress,
  style,
  iconColor,
}: LessonCloseButtonProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const canLeave = useAppSelector(canLeaveLesson);
  const isDone = isAchieved(lesson, lessonActive);
  const close = () => {
    if (isDone) return dispatch(closeLesson());
    const onClose = () => dispatch(hidePortal(PORTALS.CONFIRM_MODAL));
    const onConfirm = () => {
      onClose();
      dispatch(closeLesson());
    };
    const text = t('global-user:lesson.close.question');
    dispatch(showPortal(PORTALS.CONFIRM_MODAL, { text, position: 'top', onConfirm, onClose }));
  };
  if (!canLeave) return null;
  return (
    <ConfirmCloseButton
      onPress={onPress ?? close}
      asks={!onPress && !isDone}
      iconColor={iconColor}
      style={[styles.button, style]}
    />
  );
}

const styles = StyleSheet.create({ button: { width: 50, height: headerHeight } });
