import { getNotionSlideImage, getNotionSlideshow } from '@meridane/core/lessons/content/notion';
import { afterInteractions } from '@meridane/platform/interactions';
import { useSteadyHandler } from '@meridane/platform/steadyHandler';
import { useEffect, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { Pressable } from '../../../components/buttons/Pressable';
import { useIsPortrait } from '../../../components/device/orientation';
import { CachedImage } from '../../../components/pictures/CachedImage';
import type { PageProps } from '../pageProps';
import { useFreeRotation, useSidewaysScreen } from '../turning';
import { EndScreen, SlideButtons } from './controls';

interface SlideshowPageProps extends Pick<PageProps, 'notion' | 'design'> {
  readonly onEnd: () => void;
}

/** Pictures one after the other on black, over the whole screen when the phone lies on its side. */
export function SlideshowPage(props: SlideshowPageProps) {
  const slides = getNotionSlideshow(props.notion) ?? [];
  const urls = slides.map((_slide, index) => getNotionSlideImage(props.notion, index));
  return urls.length > 0 && <Slides {...props} urls={urls} />;
}

/** "turning": the learner has pressed "Continue", and the screen gets time to stand upright again. */
type Stage = 'slides' | 'endScreen' | 'turning' | 'ended';

const TURNING_TIME = 250;

function Slides({ urls, design, onEnd }: SlideshowPageProps & { readonly urls: readonly (string | null)[] }) {
  const [wantedIdx, setSlideIdx] = useState(0);
  const slideIdx = Math.min(wantedIdx, urls.length - 1);
  const [stage, setStage] = useState<Stage>('slides');
  const isPortrait = useIsPortrait();
  const hasContinued = stage === 'turning' || stage === 'ended';
  useFreeRotation(!hasContinued);
  useSidewaysScreen(!isPortrait && !hasContinued);

  const end = useSteadyHandler(() => {
    setStage('ended');
    onEnd();
  });
  useEffect(() => (stage === 'turning' ? afterInteractions(end, TURNING_TIME) : undefined), [stage, end]);

  const previous = () => setSlideIdx(Math.max(0, slideIdx - 1));
  const next = () => (slideIdx < urls.length - 1 ? setSlideIdx(slideIdx + 1) : setStage('endScreen'));
  const validate = () => {
    if (hasContinued) return;
    if (isPortrait) end();
    else setStage('turning');
  };

  return (
    <View style={styles.page}>
      <StatusBar translucent barStyle="dark-content" hidden={!isPortrait && !hasContinued} />
      {urls.map((url, index) => (
        <SlideImage
          // biome-ignore lint/suspicious/noArrayIndexKey: a slide is its place in the row
          key={index}
          url={url}
          label={`${index + 1} / ${urls.length}`}
          isShown={index === slideIdx}
        />
      ))}
      <View aria-hidden style={styles.zones}>
        <Pressable tabIndex={-1} onPress={previous} style={styles.previousZone} />
        <Pressable tabIndex={-1} onPress={next} style={styles.nextZone} />
      </View>
      {stage === 'slides' ? (
        <SlideButtons
          design={design}
          isPortrait={isPortrait}
          isFirst={slideIdx === 0}
          onPrevious={previous}
          onNext={next}
        />
      ) : (
        <EndScreen design={design} onBack={() => setStage('slides')} onContinue={validate} />
      )}
    </View>
  );
}

interface SlideImageProps {
  readonly url: string | null;
  readonly label: string;
  readonly isShown: boolean;
}

/** All are drawn from the start, so that a change waits for nothing. */
const SlideImage = ({ url, label, isShown }: SlideImageProps) => (
  <View
    collapsable={false}
    aria-hidden={!isShown}
    style={[StyleSheet.absoluteFill, !isShown && styles.unseen]}
  >
    <CachedImage url={url} resizeMode="contain" accessibilityLabel={label} style={StyleSheet.absoluteFill} />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, width: '100%', backgroundColor: 'black', direction: 'ltr' },
  unseen: { opacity: 0 },
  zones: { ...StyleSheet.absoluteFill, flexDirection: 'row' },
  previousZone: { width: '35%' },
  nextZone: { width: '65%' },
});
