/*
 * Shows the Markdown renderer with one text that uses many kinds of formatting, and the audio
 * player while ready, loading and failed. The sound is built in memory as a WAV data URI, so
 * playing it needs no network.
 */
import { View } from 'react-native';
import { AudioPlayer } from '../audio/AudioPlayer';
import { AudioPlayerView } from '../audio/AudioPlayerView';
import { MDRender } from '../markdown/MDRender';
import type { Family } from './family';

const TEXT = `# A heading

Words can be **strong**, *slanted*, ~~underlined~~, \`code\` or [a link](https://example.com).
A new line stays one.

## A smaller heading

1. A numbered item
2. Another, with
   - a bullet
   - and a second one that is too long for its line

> A quote stands between two marks.

![](/media/pictures/counter.png)

---

    a block of code`;

/** A sound that needs no server: so many seconds of silence, 8,000 samples of one byte each. */
function silence(seconds: number): string {
  // One byte per sample makes this the size of the data as well: 8 seconds give 64,000.
  const samples = seconds * 8000;
  // Writes a number with its lowest byte first, as WAV wants it: 8000 in four bytes is 40 1F 00 00
  // in hex.
  const bytes = (count: number, value: number) =>
    Array.from({ length: count }, (_, at) => String.fromCharCode((value >> (8 * at)) & 255)).join('');
  // Uncompressed PCM, one channel, 8,000 samples and as many bytes a second, one byte a frame, 8
  // bits a sample. That adds up to the 16 bytes announced in the header.
  const format = bytes(2, 1) + bytes(2, 1) + bytes(4, 8000) + bytes(4, 8000) + bytes(2, 1) + bytes(2, 8);
  // The RIFF size leaves out the first 8 bytes of the file: 44 of header less 8 is 36.
  const head = `RIFF${bytes(4, 36 + samples)}WAVEfmt ${bytes(4, 16)}${format}data${bytes(4, samples)}`;
  // Samples of 8 bits are unsigned, so silence is the middle value 0x80 and not zero. btoa throws
  // on characters above 255, which the mask in bytes rules out.
  return `data:audio/wav;base64,${btoa(head + '\x80'.repeat(samples))}`;
}

export const markdown: Family = {
  title: 'Markdown and sounds',
  ground: 'white',
  controls: (design) => ({
    MDRender: {
      'every kind of formatting': (
        <View style={{ width: 290 }}>
          <MDRender design={design} text={TEXT} />
        </View>
      ),
    },
    AudioPlayer: {
      'plays at a tap': <AudioPlayer uri={silence(8)} isActive />,
      loading: <AudioPlayerView isLoading disableControls />,
      failed: <AudioPlayerView isInError />,
    },
  }),
};
