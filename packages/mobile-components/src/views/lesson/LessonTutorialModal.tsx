/*
 * Lays a page over the whole window that explains a lesson in the four rows of STEPS, under a
 * title band. Escape, a tap on the page and the button at the bottom lead to one dispatch of
 * dismissTutorialLesson. The component keeps no open or closed state, so after that dispatch it
 * goes only when whoever renders it stops doing so.
 */
import { dismissTutorialLesson } from '@meridane/core/lessons/actions';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '../../components/buttons/Button';
import { Pressable } from '../../components/buttons/Pressable';
import { TEXT_COLOR } from '../../components/design/colors';
import { useDesign } from '../../components/design/useDesign';
import { ELEVATION_STYLES } from '../../components/elevation/elevation';
import { useTranslation } from '../../components/i18n/useTranslation';
import { QuestionsIcon } from '../../components/icons/icons';
import { ModalLayer } from '../../components/modals/ModalLayer';
import { useAppDispatch } from '../../components/state/hooks';
import { Text } from '../../components/text/Text';
import { TutorialContentIcon, TutorialQuizIcon, TutorialRewardIcon } from './tutorial/drawings';

/**
 * The rows appear in this order. Each text serves both as translation key and as React key, so no
 * two entries may share one.
 */
const STEPS = [
  { Icon: QuestionsIcon, text: 'global-user:tutorial.lesson.step1' },
  { Icon: TutorialContentIcon, text: 'global-user:tutorial.lesson.step2' },
  { Icon: TutorialQuizIcon, text: 'global-user:tutorial.lesson.step3' },
  { Icon: TutorialRewardIcon, text: 'global-user:tutorial.lesson.step4' },
] as const;

/** How a lesson works, for whoever has no points yet. A tap anywhere ends it. */
export function LessonTutorialModal() {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  // mainColor fills the band, the icons and the button; mainColorText is for what is written on
  // top of it, the title and the button's label.
  const { mainColor, mainColorText } = useDesign();
  // Translated once for two uses: the label of the layer and the header that is seen.
  const title = t('global-user:tutorial.lesson.title');
  const dismiss = () => dispatch(dismissTutorialLesson());
  return (
    <ModalLayer label={title} onEscape={dismiss} style={styles.window}>
      <ScrollView contentContainerStyle={styles.grown}>
        {/* Screen readers have the button. */}
        <Pressable accessible={false} tabIndex={-1} onPress={dismiss} style={styles.grown}>
          <View style={styles.sheet}>
            <View style={[styles.band, { backgroundColor: mainColor }]}>
              <Text accessibilityRole="header" style={[styles.title, { color: mainColorText }]}>
                {title}
              </Text>
            </View>
            <View style={styles.steps}>
              {STEPS.map(({ Icon, text }) => (
                <View key={text} style={styles.step}>
                  <Icon fill={mainColor} style={styles.icon} />
                  <Text style={styles.text}>{t(text)}</Text>
                </View>
              ))}
              <Button
                label={t('global-user:tutorial.lesson.start')}
                textColor={mainColorText}
                bgColor={mainColor}
                customStyle={styles.button}
                onPress={dismiss}
              />
            </View>
          </View>
        </Pressable>
      </ScrollView>
    </ModalLayer>
  );
}

/**
 * grown is on both the scroll content and the Pressable, so a short page still fills the window
 * and a long one scrolls. The sheet stops at 1024: in a window 1400 wide it leaves 188 on either
 * side, and those margins still belong to the Pressable, so a tap there ends the tutorial too.
 */
const styles = StyleSheet.create({
  window: { backgroundColor: 'white' },
  grown: { flexGrow: 1 },
  sheet: {
    flexGrow: 1,
    width: '100%',
    maxWidth: 1024,
    alignSelf: 'center',
    borderRadius: 5,
    backgroundColor: 'white',
  },
  band: { height: 50, justifyContent: 'center', ...ELEVATION_STYLES.lvl1 },
  title: { fontSize: 18, textAlign: 'center' },
  steps: {
    flexGrow: 1,
    maxWidth: 640,
    alignSelf: 'center',
    padding: 20,
    justifyContent: 'space-evenly',
    gap: 16,
  },
  step: { flexDirection: 'row', alignItems: 'center', gap: 20 },
  icon: { width: 80, height: 80, flexShrink: 0 },
  text: { flexShrink: 1, fontSize: 20, color: TEXT_COLOR },
  button: { minWidth: 200 },
});
