import { getImageMapGoodChoices } from '@meridane/core/quizzes/imageMap';
import {
  getAllowedAttempts,
  getImageMapAnswer,
  NO_TAPS,
  scaleTaps,
  type Taps,
  tapsOfAnswer,
  withTap,
} from '@meridane/core/quizzes/imageMapTaps';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLowScreen } from '../../layout/useLowScreen';
import { QuestionHeader } from '../heading/QuestionHeader';
import { BOTTOM_STRIP_HEIGHT } from '../measures';
import { type InputProps, isInView } from '../questionType';
import { ImageMapStatusBar } from './ImageMapStatusBar';
import { ImageMapView } from './ImageMapView';
import { SquareArea, TitleArea } from './SquareArea';

/** Ends by itself when all good zones are found or the attempts are used up. Unless it has, coming back starts afresh. */
export const ImageMapInput = (props: InputProps) => props.isActiveIndex && <ZoneSearch {...props} />;

function ZoneSearch(props: InputProps) {
  const { question, design, isFullScreen, hasBottomBar, selectedChoices } = props;
  // On a square of side 1, so that the pins keep their places when the window changes.
  const [given] = useState(() => tapsOfAnswer(question, selectedChoices));
  const [taps, setTaps] = useState(given ?? NO_TAPS);
  const add = (tap: Partial<Taps>, side: number) =>
    !given && setTaps((before) => withTap(question, before, scaleTaps({ ...NO_TAPS, ...tap }, 1 / side)));

  const report = useSteadyHandler((made: Taps) => {
    const answer = getImageMapAnswer(question, made);
    if (answer) props.onChoiceSelected(answer, { withValidation: true });
  });
  useEffect(() => {
    if (!given) report(taps);
  }, [taps, given, report]);

  const isLow = useLowScreen();
  const goodZones = getImageMapGoodChoices(question).length;
  const zonesLeft = goodZones - taps.successPoints.length;
  const allowedAttempts = getAllowedAttempts(question);
  const attemptsLeft = given && zonesLeft > 0 ? 0 : allowedAttempts - taps.errorPoints.length;
  const heading = (
    <>
      <TitleArea>
        <QuestionHeader
          question={question}
          design={design}
          isFullScreen={isFullScreen}
          isActive={isInView(props)}
          hidePicture
        />
      </TitleArea>
      <ImageMapStatusBar {...{ goodZones, zonesLeft, allowedAttempts, attemptsLeft }} />
    </>
  );
  return (
    <View style={[styles.input, isLow && styles.lying, hasBottomBar && styles.aboveBar]}>
      {isLow ? <View style={styles.beside}>{heading}</View> : heading}
      <SquareArea>
        {(side) => (
          <ImageMapView
            {...scaleTaps(taps, side)}
            size={side}
            question={question}
            design={design}
            onSuccessPress={(zone) => add({ successPoints: [zone] }, side)}
            onErrorPress={(tap) => add({ errorPoints: [tap] }, side)}
          />
        )}
      </SquareArea>
    </View>
  );
}

const styles = StyleSheet.create({
  input: { flex: 1, backgroundColor: 'white' },
  /** The picture gets the whole height of a phone on its side. */
  lying: { flexDirection: 'row' },
  beside: { flex: 1 },
  aboveBar: { paddingBottom: BOTTOM_STRIP_HEIGHT },
});
