/*
 * Covers its parent with a white sheet while a video is processed, showing a looping drawing, the
 * text and a thin bar. The two movements are separate: the drawing runs on its own repeating
 * clock, and only the bar follows `progress`.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useDesign } from '../../../components/design/useDesign';
import { PROCESSING_DURATION, VideoProcessingAnimation } from '../../../components/drawings/editor';
import { usePlayLoop } from '../../../components/drawings/progress';
import { ThinProgressBar } from '../../../components/progress/ThinProgressBar';
import { Text } from '../../../components/text/Text';

interface VideoProcessingLoaderProps {
  readonly text: string;
  /** From 0 to 100. */
  readonly progress: number;
}

export function VideoProcessingLoader({ text, progress }: VideoProcessingLoaderProps) {
  const { mainColor } = useDesign();
  // The smallest of three bounds sizes the drawing: a window of 400 by 800 gives 400, one of 800
  // by 400 gives 280, which leaves height for the text and the bar.
  const { width, height } = useWindowDimensions();
  const played = usePlayLoop(PROCESSING_DURATION);
  return (
    <View style={styles.loader}>
      <VideoProcessingAnimation progress={played} size={Math.min(480, width, height * 0.7)} />
      <Text style={styles.text}>{text}</Text>
      <ThinProgressBar label={text} progress={progress} barColor={mainColor} containerStyle={styles.bar} />
    </View>
  );
}

const styles = StyleSheet.create({
  loader: { ...StyleSheet.absoluteFill, alignItems: 'center', paddingTop: 40, backgroundColor: 'white' },
  text: { marginBottom: 6, fontSize: 16, fontWeight: '700', color: 'black', textAlign: 'center' },
  bar: { width: 200 },
});
