import type { Design } from '@meridane/core/design/records';
import { selectDenormalizedPoints } from '@meridane/core/quizzes/imageMap';
import {
  calculateNamedAnswer,
  calculatePressedAnswer,
  type TapResult,
  type Taps,
  type WrongTap,
} from '@meridane/core/quizzes/imageMapTaps';
import { selectChoices, selectQuestionImage } from '@meridane/core/quizzes/question';
import type { ChoiceRecord, QuestionRecord } from '@meridane/core/quizzes/records';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useTap } from '../../buttons/useTap';
import { CachedImage } from '../../pictures/CachedImage';
import { CubeGrid } from '../../progress/CubeGrid';
import { NamedZones } from './NamedZones';
import { ImageMapErrorPin, ImageMapSuccessPin } from './pins';

interface ImageMapViewProps extends Taps {
  /** The side of the square, in whose points all zones and taps are given. */
  readonly size: number;
  readonly question: QuestionRecord;
  readonly design: Design;
  readonly onSuccessPress?: (zone: ChoiceRecord) => void;
  readonly onErrorPress?: (tap: WrongTap) => void;
  /** The picture takes no taps; a pin that is tapped tells its name. */
  readonly readOnly?: boolean;
}

/** The picture of an image map with its pins. Taps count once it has loaded; the owner keeps what they came to. */
export function ImageMapView({
  size,
  question,
  design,
  successPoints,
  errorPoints,
  onSuccessPress,
  onErrorPress,
  readOnly = false,
}: ImageMapViewProps) {
  const [animationEnded, setAnimationEnded] = useState(false);
  const loaderOpacity = useSharedValue(1);
  const fading = useAnimatedStyle(() => ({ opacity: loaderOpacity.get() }));
  const hideLoader = () =>
    loaderOpacity.set(
      withTiming(0, { duration: 325, easing: Easing.out(Easing.quad) }, () =>
        scheduleOnRN(setAnimationEnded, true),
      ),
    );

  const takesTaps = animationEnded && !readOnly;
  const zones = selectDenormalizedPoints(selectChoices(question), size, size);
  const taps = { successPoints, errorPoints };
  const report = (result: TapResult) => {
    if (result.kind === 'found') onSuccessPress?.(result.zone);
    if (result.kind === 'wrong') onErrorPress?.(result.tap);
  };
  const tap = useTap(takesTaps, ({ x, y }) => report(calculatePressedAnswer(zones, taps, x, y)));

  const thumbnail = selectQuestionImage(question);
  if (!thumbnail) return null;
  const misses = readOnly ? [] : errorPoints.map((data, turn) => ({ data, turn }));
  return (
    <View>
      <GestureDetector gesture={tap}>
        <View
          testID="image-map"
          aria-busy={!animationEnded}
          collapsable={false}
          style={{ width: size, height: size }}
        >
          <CachedImage
            url={selectQuestionImage(question, 'site')}
            thumbnailUrl={thumbnail}
            onLoad={hideLoader}
            style={styles.picture}
          />
          <View style={[StyleSheet.absoluteFill, readOnly ? styles.open : styles.passive]}>
            {misses.map(({ data, turn }) => (
              <ImageMapErrorPin key={turn} data={data} size={size} />
            ))}
            {successPoints.map((point) => (
              <ImageMapSuccessPin key={`zone ${point.value}`} point={point} size={size} readOnly={readOnly} />
            ))}
          </View>
          {!animationEnded && (
            <Animated.View style={[styles.loader, fading]}>
              <CubeGrid size={36} color={design.mainColor} />
            </Animated.View>
          )}
        </View>
      </GestureDetector>
      {/* Not inside: in a browser, a key pressed there is a tap on the picture, too. */}
      {takesTaps && (
        <NamedZones {...{ zones, taps }} onPress={(zone) => report(calculateNamedAnswer(zone))} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // A mouse would drag the picture itself.
  picture: { flex: 1, pointerEvents: 'none' },
  open: { zIndex: 0, pointerEvents: 'box-none' },
  passive: { zIndex: 0, pointerEvents: 'none' },
  loader: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'white',
  },
});
