import { disableFullScreen, openFullScreen, toggleFullScreen } from '@meridane/core/context/actions';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { unlockOrientation } from '@meridane/platform/window';
import { type ReactNode, useEffect } from 'react';
import { LayoutAnimation, StyleSheet, View } from 'react-native';
import { ActionButton } from '../../components/buttons/ActionButton';
import { restorePortrait } from '../../components/device/orientation';
import { useBackButton } from '../../components/device/useBackButton';
import { useTranslation } from '../../components/i18n/useTranslation';
import { BackIcon } from '../../components/icons/BackIcon';
import { EnterFullScreenIcon, LeaveFullScreenIcon } from '../../components/icons/playerIcons';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';
import { closeLesson } from '../../navigation/lessonActions';

interface FullScreenWrapperProps {
  /** A page beside the one in view leaves the screen as it is. */
  readonly isActive?: boolean;
  /** Shows the buttons. */
  readonly canGoOutOfFullScreen?: boolean;
  /** "bottom" draws the buttons over the content, "top" beneath it, anything else not at all. */
  readonly controlBarPosition?: string;
  /** The page starts in full screen. */
  readonly shouldBeFullScreen?: boolean;
  readonly closeButtonColor?: string;
  /** Where "Full Screen" stands; the page may have a button of its own in that corner. */
  readonly buttonSide?: 'left' | 'right';
  readonly children?: ReactNode;
}

/** The frame of a page that can take the whole screen. The screen turns with the phone while it is in view. */
export function FullScreenWrapper({
  isActive = true,
  canGoOutOfFullScreen = false,
  controlBarPosition = 'bottom',
  shouldBeFullScreen = false,
  closeButtonColor,
  buttonSide = 'left',
  children,
}: FullScreenWrapperProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const isFullScreen = useAppSelector(({ appContextNatif }) => !!appContextNatif.fullScreenOpen);

  // Both go by the flag as it was drawn: the store may already hold the full screen of the page next to this one.
  const arrive = useSteadyHandler(() => {
    unlockOrientation();
    if (isFullScreen) dispatch(disableFullScreen());
    else if (shouldBeFullScreen) dispatch(openFullScreen());
  });
  const leave = useSteadyHandler(() => {
    if (isFullScreen) dispatch(disableFullScreen());
    restorePortrait();
  });
  useEffect(() => {
    if (!isActive) return;
    arrive();
    return () => leave();
  }, [isActive, leave, arrive]);

  const toggle = () => {
    LayoutAnimation.easeInEaseOut();
    dispatch(toggleFullScreen());
  };
  useBackButton(isActive && canGoOutOfFullScreen && isFullScreen ? toggle : undefined);

  const buttons = canGoOutOfFullScreen && (
    <>
      <ActionButton
        text={t('global-user:lesson.chapter.button.fullscreen')}
        textColor="white"
        bgColor="grey"
        Icon={isFullScreen ? LeaveFullScreenIcon : EnterFullScreenIcon}
        purpose={String(isFullScreen)}
        onPress={toggle}
        btnStyle={[styles.toggle, { [buttonSide]: 12 }]}
      />
      {shouldBeFullScreen && isFullScreen && (
        <ActionButton
          accessibilityLabel={t('global-user:close')}
          Icon={BackIcon}
          iconColor="white"
          bgColor={closeButtonColor ?? 'grey'}
          onPress={() => dispatch(closeLesson())}
          btnStyle={styles.close}
        />
      )}
    </>
  );
  return (
    <View style={styles.frame}>
      {controlBarPosition === 'top' && buttons}
      {children}
      {controlBarPosition === 'bottom' && buttons}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1, width: '100%' },
  toggle: { position: 'absolute', bottom: 12 },
  close: { position: 'absolute', top: 6, left: 12, width: 36, paddingHorizontal: 0 },
});
