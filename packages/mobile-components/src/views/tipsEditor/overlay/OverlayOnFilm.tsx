import type { Design } from '@meridane/core/design/records';
import { withOverlayText, withPickedModel } from '@meridane/core/tips/film/overlayEdits';
import { getOverlayLayoutModel } from '@meridane/core/tips/film/overlays';
import type { LayoutModel, TipOverlay } from '@meridane/core/tips/records';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Pressable } from '../../../components/buttons/Pressable';
import { CLIPPED } from '../../../components/layout/clipped';
import { OverlayView } from '../../../components/video/overlays/OverlayView';
import { ModelChooserButton } from '../chrome/buttons';
import { LayoutModelChooser } from './LayoutModelChooser';

interface OverlayOnFilmProps {
  readonly overlay: TipOverlay;
  readonly isVisible: boolean;
  readonly models: readonly LayoutModel[];
  readonly design: Design;
  readonly onChange: (overlay: TipOverlay) => void;
}

/** Lies over the square of the video: the text as a field, and the choice of its layout. */
export function OverlayOnFilm({ overlay, isVisible, models, design, onChange }: OverlayOnFilmProps) {
  const model = getOverlayLayoutModel(overlay);
  const [showModelChooser, setShowModelChooser] = useState(!model);
  const pick = useSteadyHandler((picked: LayoutModel) => {
    onChange(withPickedModel(overlay, picked));
    setShowModelChooser(false);
  });
  return (
    <View style={[styles.square, CLIPPED]}>
      <OverlayView
        {...{ overlay, design, isVisible }}
        onEditTextChange={(text) => onChange(withOverlayText(overlay, text))}
      />
      <ModelChooserButton design={design} onPress={() => setShowModelChooser(true)} style={styles.button} />
      {showModelChooser && (
        <Pressable
          accessible={false}
          tabIndex={-1}
          onPress={() => setShowModelChooser(false)}
          style={StyleSheet.absoluteFill}
        />
      )}
      <LayoutModelChooser
        {...{ models, design }}
        show={showModelChooser}
        activeModel={model}
        onItemPress={pick}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  square: { position: 'absolute', top: 0, width: '100%', aspectRatio: 1, pointerEvents: 'box-none' },
  button: { position: 'absolute', top: 15, right: 12 },
});
