import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { View } from '../animation/animatable';
import { ThreeBounce } from '../progress/ThreeBounce';

/** Three dots over the middle of a video. */
export const VideoSpinner = memo(function VideoSpinner({ isVisible }: { readonly isVisible: boolean }) {
  return (
    <View mounted={isVisible} duration={375} testID="video.spinner" style={styles.layer}>
      <ThreeBounce size={24} color="white" />
    </View>
  );
});

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
});
