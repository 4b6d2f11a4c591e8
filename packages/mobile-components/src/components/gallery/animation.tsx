/*
 * Shows the animation hooks and the animated view at work, with small components that hold the
 * state a sample needs. The toggle and entering samples are driven by a boolean behind a button,
 * the hiding header by the scroll offset. The family's `controls` passes the design's two colours
 * down, and the samples share one set of tile and page styles.
 */
import { useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import * as Animatable from '../animation/animatable';
import { hasNativeDriver } from '../animation/driver';
import { useAnimationValue } from '../animation/instanceValues';
import { useBackgroundAnimation, useOpacityAnimation, useScaleAnimation } from '../animation/toggle';
import { useScrollTranslateYAnimation } from '../animation/useScrollTranslateYAnimation';
import { ActionButton } from '../buttons/ActionButton';
import { CompatScrollView } from '../layout/CompatScrollView';
import { Text } from '../text/Text';
import type { Family } from './family';

interface Colors {
  readonly off: string;
  readonly on: string;
}

/**
 * One trigger feeds three hooks, so the tiles can be compared in step. The first two have a fixed
 * colour and animate size or opacity; the third has no colour of its own, since the animated style
 * brings it. At scale 0.6 the 64 wide tile looks about 38 wide.
 */
function Toggles({ off, on }: Colors) {
  const [trigger, setTrigger] = useState(false);
  const scale = useScaleAnimation({ trigger, from: 0.6, to: 1 });
  const opacity = useOpacityAnimation({ trigger, from: 0.2, to: 1 });
  const background = useBackgroundAnimation({ trigger, from: off, to: on });
  return (
    <View style={styles.toggles}>
      <View style={styles.row}>
        <Animated.View style={[styles.tile, { backgroundColor: on }, scale]} />
        <Animated.View style={[styles.tile, { backgroundColor: on }, opacity]} />
        <Animated.View style={[styles.tile, background]} />
      </View>
      <ActionButton text={trigger ? 'Switch off' : 'Switch on'} onPress={() => setTrigger(!trigger)} />
    </View>
  );
}

function Comings({ on }: Colors) {
  const [mounted, setMounted] = useState(true);
  // The row that holds these tiles has a fixed height of 64, the height of a tile, so the button
  // below doesn't jump when the tiles leave.
  const tile = [styles.tile, { backgroundColor: on }];
  return (
    <View style={styles.toggles}>
      <View style={[styles.row, { height: 64 }]}>
        <Animatable.View mounted={mounted} style={tile} />
        <Animatable.View mounted={mounted} animation="fadeInUp" unmountAnimation="fadeOutDown" style={tile} />
        <Animatable.View
          mounted={mounted}
          animation="fadeInLeft"
          unmountAnimation="fadeOutLeft"
          delay={200}
          style={tile}
        />
      </View>
      <ActionButton text={mounted ? 'Let them go' : 'Let them come'} onPress={() => setMounted(!mounted)} />
    </View>
  );
}

/**
 * Height of the bar, the distance it travels and the room left above the first line. These must
 * agree: a shift of -44 takes the bar just out of the top, where the page's hidden overflow clips
 * it, and a top padding of 44 + 14 = 58 starts the text 14 below the bar.
 */
const BAR = 44;
const LINES = Array.from({ length: 30 }, (_, i) => `Line ${i + 1}`);

function HidingHeader({ on }: Colors) {
  const offset = useAnimationValue(0);
  const hiding = useScrollTranslateYAnimation({
    animationValue: offset,
    from: 0,
    to: BAR,
    translateValue: -BAR,
  });
  // Writes the scroll position straight into `offset`, without a render. A natively driven event
  // needs an `Animated` scroll view, so a plain ScrollView won't do here.
  const onScroll = Animated.event([{ nativeEvent: { contentOffset: { y: offset } } }], {
    useNativeDriver: hasNativeDriver,
  });
  return (
    <View style={styles.page}>
      <Animated.ScrollView onScroll={onScroll} scrollEventThrottle={16} contentContainerStyle={styles.lines}>
        {LINES.map((line) => (
          <Text key={line}>{line}</Text>
        ))}
      </Animated.ScrollView>
      <Animated.View style={[styles.bar, { backgroundColor: on }, hiding]} />
    </View>
  );
}

export const animation: Family = {
  title: 'Movement',
  controls: ({ mainColor, secondaryColor }) => ({
    'useScaleAnimation, useOpacityAnimation, useBackgroundAnimation': {
      'on and off': <Toggles off={secondaryColor} on={mainColor} />,
    },
    'animatable.View': { 'entering and leaving': <Comings off={secondaryColor} on={mainColor} /> },
    useScrollTranslateYAnimation: {
      'scroll down, then up': <HidingHeader off={secondaryColor} on={mainColor} />,
    },
    CompatScrollView: {
      plain: (
        <CompatScrollView style={styles.page} contentContainerStyle={styles.lines}>
          {LINES.map((line) => (
            <Text key={line}>{line}</Text>
          ))}
        </CompatScrollView>
      ),
    },
  }),
};

const styles = StyleSheet.create({
  toggles: { gap: 16 },
  row: { flexDirection: 'row', gap: 16 },
  tile: { width: 64, height: 64, borderRadius: 8 },
  page: { width: 220, height: 180, flexGrow: 0, backgroundColor: 'white', overflow: 'hidden' },
  bar: { position: 'absolute', top: 0, left: 0, right: 0, height: BAR },
  lines: { padding: 14, paddingTop: BAR + 14, gap: 8 },
});
