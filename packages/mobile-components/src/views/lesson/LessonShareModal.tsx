import { createLessonToShare } from '@meridane/core/lessons/thunks';
import { dismissKeyboard } from '@meridane/platform/keyboard';
import { useRef, useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ConfirmCloseButton } from '../../components/buttons/ConfirmCloseButton';
import { useDesign } from '../../components/design/useDesign';
import { coveredHeight, useKeyboardHeight } from '../../components/device/useKeyboardHeight';
import { useTranslation } from '../../components/i18n/useTranslation';
import { Unreachable } from '../../components/layout/Unreachable';
import { ModalLayer } from '../../components/modals/ModalLayer';
import { useModalMoves } from '../../components/modals/useModalMoves';
import { useAppDispatch } from '../../components/state/hooks';
import { Text } from '../../components/text/Text';
import { ColleagueSearch } from './share/ColleagueSearch';
import { ShareVeil } from './share/ShareVeil';

interface LessonShareModalProps {
  readonly lesson: { readonly _id: string };
  /** The sheet has slid out. */
  readonly onClose: () => void;
}

declare module '@meridane/core/portals/portals' {
  interface PortalProps {
    'lesson-share-modal': LessonShareModalProps;
  }
}

/** Recommends a lesson to a colleague. The share waits in its queue, so the sheet never fails. */
export function LessonShareModal({ lesson, onClose }: LessonShareModalProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { mainColor, mainColorText } = useDesign();
  const { height } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  const keyboardHeight = useKeyboardHeight();
  const { opacity, translateY, close } = useModalMoves({
    fade: { duration: 300 },
    slide: { duration: 300, from: height },
  });
  const leave = () => close(onClose);

  const [shareAnimationIsRunning, setRunning] = useState(false);
  const hasShared = useRef(false);
  const share = (userId: string) => {
    // The second tap of two may come before the veil.
    if (hasShared.current) return;
    hasShared.current = true;
    dispatch(createLessonToShare(lesson._id, userId));
    dismissKeyboard();
    setRunning(true);
  };

  const title = t('global-user:lesson.finish.shareLesson');
  const room = keyboardHeight > 0 ? [styles.full, { paddingTop: top }] : styles.partial;
  return (
    <ModalLayer label={title} onBack={leave}>
      <Animated.View style={[styles.backdrop, { opacity }]}>
        <Animated.View
          style={[
            styles.sheet,
            room,
            {
              paddingBottom: coveredHeight(keyboardHeight, bottom),
              backgroundColor: mainColorText,
              transform: [{ translateY }],
            },
          ]}
        >
          <Unreachable when={shareAnimationIsRunning}>
            <View style={styles.header}>
              <Text accessibilityRole="header" numberOfLines={1} style={[styles.title, { color: mainColor }]}>
                {title}
              </Text>
              <ConfirmCloseButton onPress={leave} style={styles.close} />
            </View>
            <ColleagueSearch lessonId={lesson._id} onPick={share} />
          </Unreachable>
        </Animated.View>
        {shareAnimationIsRunning && <ShareVeil onEnd={leave} />}
      </Animated.View>
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  backdrop: {
    ...StyleSheet.absoluteFill,
    justifyContent: 'flex-end',
    overflow: 'hidden',
    backgroundColor: 'rgba(0,0,0,0.5)',
  },
  sheet: { width: '100%', maxWidth: 640, alignSelf: 'center' },
  partial: { height: '65%', borderTopLeftRadius: 20, borderTopRightRadius: 20 },
  full: { height: '100%' },
  header: { height: 50, paddingHorizontal: 56, justifyContent: 'center' },
  title: { fontSize: 18, fontWeight: 'bold', textAlign: 'center' },
  close: { position: 'absolute', top: 10, right: 20, width: 30, height: 30 },
});
