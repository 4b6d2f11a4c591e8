import { isLargeScreen } from '@meridane/core/context/layout';
import { getNotionImage, getNotionName } from '@meridane/core/lessons/content/notion';
import { useState } from 'react';
import { Easing, StatusBar, StyleSheet, View } from 'react-native';
import Animated, { useAnimatedRef } from 'react-native-reanimated';
import { useIsPortrait } from '../../../components/device/orientation';
import { CachedImage } from '../../../components/pictures/CachedImage';
import { LoadingSpinner } from '../../../components/progress/LoadingSpinner';
import { useAppSelector } from '../../../components/state/hooks';
import { NotionTitle } from '../NotionTitle';
import type { PageProps } from '../pageProps';
import { useFreeRotation, useSidewaysScreen } from '../turning';
import { imageSize, type Size } from './imageSize';
import { Zoomable } from './Zoomable';

const FADE = { duration: 325, easing: Easing.inOut(Easing.quad) };
/** A picture that comes at once shows no spinner. */
const LATE_FADE = { ...FADE, delay: 750 };

/** One large picture to scroll and zoom; a wide one can be looked at with the phone on its side. */
export function InfographicPage({ notion, design }: Pick<PageProps, 'notion' | 'design'>) {
  const url = getNotionImage(notion, 'site', 'mobile');
  const isLarge = useAppSelector(isLargeScreen);
  const scroller = useAnimatedRef<Animated.ScrollView>();
  const [area, setArea] = useState<Size>();
  const [picture, setPicture] = useState<Size>();
  const [hasFailed, setFailed] = useState(false);
  // Without a picture the title is all there is, however the screen stands.
  const isPortrait = useIsPortrait() || !url || hasFailed;
  useFreeRotation(!!picture && picture.width > picture.height);
  useSidewaysScreen(!isPortrait && !isLarge);

  const size = area && picture && imageSize(picture, area, isPortrait, isLarge);
  return (
    <Animated.ScrollView
      tabIndex={0}
      ref={scroller}
      onLayout={({ nativeEvent: { layout } }) => setArea({ width: layout.width, height: layout.height })}
      style={[styles.page, !isPortrait && styles.dark]}
      contentContainerStyle={styles.content}
    >
      {isPortrait ? <NotionTitle notion={notion} design={design} /> : <StatusBar hidden />}
      {!!url && (
        <View style={[styles.box, !isPortrait && styles.centred, isLarge && styles.white]}>
          <Zoomable size={size} scroller={scroller}>
            <CachedImage
              url={url}
              resizeMode="contain"
              allowDownscaling={false}
              accessibilityLabel={getNotionName(notion) ?? undefined}
              onLoad={(loaded) => {
                setPicture(loaded);
                setFailed(false);
              }}
              onError={() => setFailed(true)}
              style={[StyleSheet.absoluteFill, !size && styles.unseen]}
            />
          </Zoomable>
          <View style={styles.cover}>
            <LoadingSpinner
              isVisible={!picture && !hasFailed}
              loaderSize={36}
              loaderColor={design.mainColor}
              inAnimationParams={LATE_FADE}
              outAnimationParams={FADE}
              containerStyle={styles.spinner}
            />
          </View>
        </View>
      )}
    </Animated.ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, width: '100%' },
  dark: { backgroundColor: 'black' },
  content: { flexGrow: 1 },
  box: { flexGrow: 1, alignItems: 'center' },
  centred: { justifyContent: 'center' },
  white: { backgroundColor: 'white' },
  unseen: { opacity: 0 },
  cover: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  spinner: { flex: 1, justifyContent: 'flex-start', paddingTop: 100, backgroundColor: 'white' },
});
