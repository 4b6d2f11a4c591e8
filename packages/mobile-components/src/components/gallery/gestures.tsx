/*
 * Shows sliders and carousels that can be moved by hand, with the outcome of a gesture visible
 * beside them. Small components own the state that the controls report to: a log of slider events,
 * a pair of slider values, or the index of a carousel. In the paged example one index drives the
 * carousel, its dots and its paginator together, so moving one moves the others. The main colour
 * of the design comes in through the controls function and is passed down as a prop.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ActionButton } from '../buttons/ActionButton';
import { CarouselDots } from '../carousel/CarouselDots';
import { Paginator } from '../carousel/Paginator';
import { SnapCarousel } from '../carousel/SnapCarousel';
import { PlatformSlider } from '../slider/PlatformSlider';
import { Slider } from '../slider/Slider';
import { Text } from '../text/Text';
import type { Family } from './family';

interface Colored {
  readonly color: string;
}

/**
 * Writes down what the slider reports, to show when the two callbacks fire. The value prop stays
 * at 5: reported values go into the text and are not fed back into the slider.
 */
function Minutes() {
  const [told, setTold] = useState<readonly string[]>([]);
  // Keeps the last three events and adds the new one, so at most four are shown: 5, 10, 15, 20
  // followed by 'end 20' becomes 10, 15, 20, 'end 20'. The updater form matters because a change
  // and the end of a slide can arrive before the next render, and neither may overwrite the other.
  const note = (event: string) => setTold((before) => [...before.slice(-3), event]);
  return (
    <View style={styles.column}>
      <PlatformSlider
        label="Minutes"
        value={5}
        minimumValue={5}
        maximumValue={25}
        step={5}
        onValueChange={(value) => note(String(value))}
        onSlidingComplete={(value) => note(`end ${value}`)}
        style={styles.plain}
      />
      <Text>Told: {told.join(', ')}</Text>
    </View>
  );
}

/**
 * The pair is stored when a slide finishes, so the text below keeps the old span while a thumb is
 * still moving. The thumbs are drawn here and turn black for as long as they are pressed.
 */
function Span({ color }: Colored) {
  const [span, setSpan] = useState<readonly number[]>([2, 6]);
  return (
    <View style={styles.column}>
      <Slider
        label={['From', 'To']}
        values={span}
        max={10}
        minGap={1}
        length={220}
        height={44}
        onFinish={setSpan}
        trackStyle={styles.strip}
        selectedStyle={{ backgroundColor: color, opacity: 0.5 }}
        renderThumb={({ pressed }) => (
          <View style={[styles.grip, { backgroundColor: pressed ? 'black' : color }]} />
        )}
      />
      <Text>Span: {span.join(' to ')}</Text>
    </View>
  );
}

const PAGES = ['One', 'Two', 'Three', 'Four'];

/**
 * The index is stored here and given to the three controls, which report back through the same
 * setter. The paginator's two callbacks therefore have to hand over the index to go to, not a
 * direction. The press count also lives here rather than in a page, so the pages show one common
 * number, and it outlasts a page that is unmounted.
 */
function Pages({ color }: Colored) {
  const [index, setIndex] = useState(0);
  const [presses, setPresses] = useState(0);
  return (
    <View>
      <SnapCarousel
        items={PAGES}
        index={index}
        onSnap={setIndex}
        drawn="neighbours"
        style={styles.pages}
        renderItem={(name) => (
          <ScrollView contentContainerStyle={styles.page}>
            <Text accessibilityRole="header">Page {name}</Text>
            <ActionButton text={`Pressed: ${presses}`} onPress={() => setPresses(presses + 1)} />
            <PlatformSlider label="Inside" value={50} maximumValue={100} style={styles.plain} />
          </ScrollView>
        )}
      />
      <CarouselDots count={PAGES.length} index={index} onSelect={setIndex} color={color} />
      <Paginator
        actualIndex={index}
        nbrOfElements={PAGES.length}
        onPrev={setIndex}
        onNext={setIndex}
        textColor="white"
        bgColor={color}
      />
    </View>
  );
}

/**
 * Starts on the second card, which has a neighbour on both sides. An item 200 wide in a frame of
 * 280 leaves 80 free, and that spare room is what makes the two alignments look different.
 */
function Cards({ color, align }: Colored & { readonly align: 'start' | 'center' }) {
  const [index, setIndex] = useState(1);
  return (
    <SnapCarousel
      items={PAGES}
      index={index}
      onSnap={setIndex}
      itemWidth={200}
      align={align}
      style={styles.cards}
      renderItem={(name) => (
        <View style={[styles.card, { backgroundColor: color }]}>
          <Text style={styles.cardText}>{name}</Text>
        </View>
      )}
    />
  );
}

export const gestures: Family = {
  title: 'Sliders and carousels',
  controls: ({ mainColor }) => ({
    'SnapCarousel, CarouselDots, Paginator': {
      'pages that scroll': <Pages color={mainColor} />,
      'cards at the start': <Cards color={mainColor} align="start" />,
      'cards in the middle': <Cards color={mainColor} align="center" />,
    },
    PlatformSlider: {
      'in steps': <Minutes />,
      disabled: <PlatformSlider label="Size" value={3} maximumValue={10} disabled style={styles.plain} />,
    },
    Slider: { 'two thumbs of its own': <Span color={mainColor} /> },
  }),
};

/**
 * The content of a page is 400 high in a carousel of 190, which leaves 210 to scroll: that is how
 * a vertical scroll gets to compete with the horizontal swipe. The grip is as high as its slider,
 * 44, and stands out above and below the strip of 36.
 */
const styles = StyleSheet.create({
  column: { gap: 8, alignItems: 'center', paddingHorizontal: 12 },
  plain: { width: 222 },
  strip: { height: 36 },
  grip: { width: 10, height: 44, borderRadius: 3 },
  pages: { width: 280, height: 190, backgroundColor: 'white' },
  page: { height: 400, alignItems: 'center', gap: 20, padding: 16 },
  cards: { width: 280, alignSelf: 'center' },
  card: { margin: 6, padding: 36, borderRadius: 8, alignItems: 'center' },
  cardText: { color: 'white', fontSize: 18 },
});
