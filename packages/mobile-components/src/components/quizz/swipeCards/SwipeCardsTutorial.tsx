import { tutorialSwipecardsSeen } from '@meridane/core/context/notices';
import { type LayoutRectangle, StyleSheet, View } from 'react-native';
import { OpacityTouchable } from '../../buttons/OpacityTouchable';
import { usePlayLoop } from '../../drawings/progress';
import { useTranslation } from '../../i18n/useTranslation';
import { NotificationBanner } from '../../notices/NotificationBanner';
import { useAppDispatch } from '../../state/hooks';
import { Text } from '../../text/Text';
import { SwipeAnimation } from './drawings';

/** What the deck, its answers and the tutorial share. */
export type Room = Pick<LayoutRectangle, 'width' | 'height'>;

const WIDTH = 300;
/** Of the tutorial's texts, and of the deck with its answers. */
const TEXT_HEIGHT = 150;
const DECK = { width: 320, height: 330 };

export const hasRoomBeside = ({ width }: Room): boolean => width >= WIDTH + DECK.width;

interface SwipeCardsTutorialProps {
  readonly room: Room;
  readonly mainColor: string;
}

/**
 * Shows how cards are sent, until the learner closes it for good. It stands above the deck or beside it, so that the cards
 * can be sent meanwhile.
 */
export function SwipeCardsTutorial({ room, mainColor }: SwipeCardsTutorialProps) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const progress = usePlayLoop(3600);
  const close = () => dispatch(tutorialSwipecardsSeen());
  const height = room.height - TEXT_HEIGHT - (hasRoomBeside(room) ? 0 : DECK.height);
  const text = [styles.text, { color: mainColor }];
  return (
    <View style={styles.place}>
      <NotificationBanner static close={close} elevation={6}>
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
          {height > 40 && <SwipeAnimation progress={progress} size={Math.min(height, 200)} />}
          <View style={styles.band}>
            <Text style={text}>
              {t('global-user:lesson.chapter.quizz.swipecards.tutorial.swipeTowardsCorrectAnswer')}
            </Text>
          </View>
        </OpacityTouchable>
      </NotificationBanner>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { marginTop: 12 },
  block: { width: WIDTH, alignItems: 'center' },
  band: { alignSelf: 'stretch', alignItems: 'center', paddingVertical: 12, backgroundColor: 'white' },
  text: { maxWidth: 200, fontSize: 20, textAlign: 'center' },
  title: { fontWeight: 'bold' },
});
