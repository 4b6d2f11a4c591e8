import { tutorialSwipecardsSeen } from '@meridane/core/context/notices';
import { StyleSheet, View } from 'react-native';
import { OpacityTouchable } from '../../buttons/OpacityTouchable';
import { usePlayLoop } from '../../drawings/progress';
import { useTranslation } from '../../i18n/useTranslation';
import { useLowScreen } from '../../layout/useLowScreen';
import { NotificationBanner } from '../../notices/NotificationBanner';
import { useAppDispatch } from '../../state/hooks';
import { Text } from '../../text/Text';
import { SwipeAnimation } from './drawings';

/** Shows how cards are sent, until the learner closes it for good. */
export function SwipeCardsTutorial({ mainColor }: { readonly mainColor: string }) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const progress = usePlayLoop(3600);
  const close = () => dispatch(tutorialSwipecardsSeen());
  const isLow = useLowScreen();
  const text = [styles.text, { color: mainColor }];
  return (
    <NotificationBanner close={close} elevation={6}>
      <OpacityTouchable
        onPress={close}
        activeOpacity={0.9}
        style={[styles.block, { backgroundColor: mainColor }]}
      >
        <View style={styles.band}>
          <Text style={[text, styles.title]}>
            {t('global-user:lesson.chapter.quizz.swipecards.tutorial.howToUse')}
          </Text>
        </View>
        <SwipeAnimation progress={progress} size={isLow ? 90 : 200} />
        <View style={styles.band}>
          <Text style={text}>
            {t('global-user:lesson.chapter.quizz.swipecards.tutorial.swipeTowardsCorrectAnswer')}
          </Text>
        </View>
      </OpacityTouchable>
    </NotificationBanner>
  );
}

const styles = StyleSheet.create({
  block: { width: 300, alignItems: 'center' },
  band: { alignSelf: 'stretch', alignItems: 'center', paddingVertical: 12, backgroundColor: 'white' },
  text: { maxWidth: 200, fontSize: 20, textAlign: 'center' },
  title: { fontWeight: 'bold' },
});
