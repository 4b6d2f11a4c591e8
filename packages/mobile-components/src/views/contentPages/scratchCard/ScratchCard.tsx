import {
  getFlashCardBackImage,
  getFlashCardBackText,
  getFlashCardFrontImage,
} from '@meridane/core/lessons/content/pictures';
import type { FlashCard } from '@meridane/core/lessons/records';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TEXT_COLOR } from '../../../components/design/colors';
import { ELEVATION_STYLES } from '../../../components/elevation/elevation';
import { CachedImage } from '../../../components/pictures/CachedImage';
import { Text } from '../../../components/text/Text';
import { ScratchLayer } from './ScratchLayer';

interface ScratchCardProps {
  readonly card: FlashCard | null;
  readonly size: number;
}

/** A card's back under its front picture. Screen readers, which cannot rub, read the back as it is. */
export function ScratchCard({ card, size }: ScratchCardProps) {
  const coverUrl = getFlashCardFrontImage(card);
  const hiddenImage = getFlashCardBackImage(card);
  const hiddenText = getFlashCardBackText(card) ?? undefined;
  /** There once the loading is over; it has no address when that failed. */
  const [cover, setCover] = useState<{ readonly address?: string }>();
  const hasLoaded = !coverUrl || !!cover;

  const reveal = (
    <CachedImage
      url={hiddenImage}
      accessibilityLabel={hiddenText}
      substitute={
        !!hiddenText && (
          <View style={styles.words}>
            <Text style={styles.text}>{hiddenText}</Text>
          </View>
        )
      }
      style={StyleSheet.absoluteFill}
    />
  );
  return (
    <View style={[styles.card, { width: size, height: size }]}>
      {hasLoaded ? (
        reveal
      ) : (
        // The layer's own drawing tells of no failure: this finds out whether the copy or the address will do.
        <CachedImage url={coverUrl} onLoad={setCover} onError={() => setCover({})} style={styles.probe} />
      )}
      <ScratchLayer size={size} address={cover?.address} brushSize={50} threshold={55} />
      <View style={styles.edges} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    position: 'absolute',
    top: 0,
    backgroundColor: 'white',
    ...ELEVATION_STYLES.lvl3,
  },
  probe: { ...StyleSheet.absoluteFill, opacity: 0 },
  edges: {
    ...StyleSheet.absoluteFill,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: '#F0F0F0',
    pointerEvents: 'none',
  },
  words: { ...StyleSheet.absoluteFill, justifyContent: 'center' },
  text: {
    maxHeight: '100%',
    overflow: 'hidden',
    padding: 20,
    fontSize: 15,
    lineHeight: 20,
    letterSpacing: -0.25,
    color: TEXT_COLOR,
    textAlign: 'center',
  },
});
