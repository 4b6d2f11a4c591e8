/*
 * Asks in a modal whether to leave the session, and hands the answer to its owner through
 * onConfirm or closeModal. One animated value runs from 0 to 1 on mount and drives both the
 * overlay and the panel, so the two arrive together. There is no way back out: the question
 * vanishes when the owner unmounts it.
 */
import { useEffect, useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { hasNativeDriver } from '../../../components/animation/driver';
import { useEntry } from '../../../components/animation/entry';
import { ActionButton } from '../../../components/buttons/ActionButton';
import type { CloseQuestionProps } from '../../../components/buttons/ConfirmCloseButton';
import { PLAIN_BUTTON_COLOR, TEXT_COLOR } from '../../../components/design/colors';
import { useDesign } from '../../../components/design/useDesign';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { Overlay } from '../../../components/modals/Overlay';
import { PlatformModal } from '../../../components/modals/PlatformModal';
import { Text } from '../../../components/text/Text';

/** Slides in at the top of the screen, and asks whether to leave. */
export function CloseLiveQuestion({ closeModal, onConfirm }: CloseQuestionProps) {
  const t = useTranslation();
  const { mainColor, mainColorText } = useDesign();
  const { width } = useWindowDimensions();
  // The inset is added to the height and again as padding: with 44 the panel is 184 high, and 140
  // stay for the text and buttons.
  const { top } = useSafeAreaInsets();
  // Made in a state initializer so that the same value survives each redraw; a new one would start
  // again at 0.
  const [shown] = useState(() => new Animated.Value(0));
  // The native driver moves opacity and transforms but no layout properties, so the panel's height
  // must not hang on this value.
  useEffect(
    () => Animated.spring(shown, { toValue: 1, bounciness: 0, useNativeDriver: hasNativeDriver }).start(),
    [shown],
  );
  const entry = useEntry(shown, { x: -width, y: -100 });
  const question = t('global-user:live.close.question');
  // A request to close, such as the back button on Android, gets the same handler as the no
  // button.
  return (
    <PlatformModal transparent aria-label={question} onRequestClose={closeModal}>
      <Overlay opacity={shown} />
      <Animated.View style={[styles.panel, { height: 140 + top, paddingTop: top }, entry]}>
        <Text style={styles.question}>{question}</Text>
        <View style={styles.buttons}>
          <ActionButton
            text={t('global-user:lesson.close.yes')}
            onPress={onConfirm}
            bgColor={mainColor}
            textColor={mainColorText}
            btnStyle={styles.button}
          />
          <ActionButton
            text={t('global-user:lesson.close.no')}
            onPress={closeModal}
            bgColor={PLAIN_BUTTON_COLOR}
            btnStyle={styles.button}
          />
        </View>
      </Animated.View>
    </PlatformModal>
  );
}

const styles = StyleSheet.create({
  panel: {
    paddingHorizontal: 20,
    alignItems: 'center',
    justifyContent: 'space-evenly',
    backgroundColor: 'white',
  },
  question: { fontSize: 16, textAlign: 'center', color: TEXT_COLOR },
  buttons: { flexDirection: 'row', gap: 16 },
  button: { width: 120, height: 40 },
});
