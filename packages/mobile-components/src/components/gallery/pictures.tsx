/*
 * Supplies the picture components in the states a gallery can show: loaded, missing, replaced by a
 * substitute or read from a downloaded copy. Small SVG drawings are turned into data addresses
 * when the module loads, so those samples need no server. The two download samples sit inside
 * WithDownloads, which writes a file and tells the store about it before their image is mounted.
 */
import { offlineFolder } from '@meridane/core/offline/localPaths';
import { REHYDRATE_OFFLINE_FILES } from '@meridane/core/state/actionTypes';
import { makeFolder, writeText } from '@meridane/platform/files';
import { type ReactNode, useEffect, useState } from 'react';
import { View } from 'react-native';
import defaultLessonPicture from '../../assets/images/imagepardefault-lesson.jpg';
import { ActionButton } from '../buttons/ActionButton';
import { EMPTY_COLOR } from '../design/colors';
import { LessonPreviewImage } from '../lessons/LessonPreviewImage';
import { CachedImage } from '../pictures/CachedImage';
import { MemberLogo } from '../pictures/MemberLogo';
import { useAppDispatch } from '../state/hooks';
import { Text } from '../text/Text';
import type { Family } from './family';
import { media } from './samples';

const BOX = { width: 200, height: 130, borderRadius: 8, backgroundColor: EMPTY_COLOR } as const;

/**
 * The height is two thirds of the width, so 600 gives 600 × 400 and 30 gives 30 × 20. The viewBox
 * stays at 600 × 400, which scales the same drawing to either size.
 */
const hills = (sky: string, size = 600) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${(size * 2) / 3}" viewBox="0 0 600 400">
    <rect width="600" height="400" fill="${sky}"/><circle cx="440" cy="120" r="48" fill="#fff4d6"/>
    <path d="M0 270 150 150 290 260 420 180 600 300V400H0Z" fill="#5b7f95"/>
    <path d="M0 330Q160 250 330 320T600 300V400H0Z" fill="#3d5a5b"/></svg>`;

/**
 * The encoding is needed because the drawing holds colours such as "#fff4d6": a bare "#" would end
 * the address there and start a fragment.
 */
const address = (drawing: string) => `data:image/svg+xml,${encodeURIComponent(drawing)}`;

const MORNING = address(hills('#f6c9a8'));
/**
 * An imported picture is an object with a uri on some platforms and a plain number on others.
 * Where there is no uri to read, the inline drawing takes its place.
 */
const FROM_NETWORK = typeof defaultLessonPicture === 'object' ? defaultLessonPicture.uri : MORNING;
const MISSING = '/media/there-is-no-such-picture.jpg';
const DOWNLOADED = '/media/only-on-this-device.jpg';
/**
 * The fragment makes this a different key from MORNING in the list of downloads, while the part
 * before it is still a whole drawing.
 */
const BROKEN = `${MORNING}#broken-copy`;

/**
 * Fields common to both list entries; the address and the local file name are added when they are
 * dispatched.
 */
const file = { size: 0.1, fileExtension: 'svg', date: 0, priority: false, ids: [] };

/** Puts a picture where downloads lie, and another into the list only. */
function WithDownloads({ children }: { readonly children: ReactNode }) {
  const dispatch = useAppDispatch();
  // Holds the children back until file and list are both in place, so that their first render
  // already finds the download.
  const [isReady, setReady] = useState(false);
  useEffect(() => {
    const download = async () => {
      // The folder has to exist before the file is written into it, hence the await.
      await makeFolder(offlineFolder());
      // This sky is blue and that of MORNING is orange, so the eye can tell which picture is
      // drawn.
      await writeText(`${offlineFolder()}/gallery.svg`, hills('#a8cdf6'));
      // Both names enter the list, but "gone.svg" is not written here: its entry points to a copy
      // that this component never made.
      dispatch({
        type: REHYDRATE_OFFLINE_FILES,
        payload: [
          { ...file, url: DOWNLOADED, localFileName: 'gallery.svg' },
          { ...file, url: BROKEN, localFileName: 'gone.svg' },
        ],
      });
      setReady(true);
    };
    download();
  }, [dispatch]);
  return isReady ? children : <View style={BOX} />;
}

/**
 * Starts with the missing picture and swaps it with the drawing at each press. The same
 * CachedImage stays mounted throughout, so it has to recover from a failed address by itself.
 */
function ChangingAddress() {
  const [url, setUrl] = useState(MISSING);
  return (
    <View style={{ gap: 10 }}>
      <CachedImage url={url} style={BOX} accessibilityLabel="Another address" />
      <ActionButton text="Change the address" onPress={() => setUrl(url === MISSING ? MORNING : MISSING)} />
    </View>
  );
}

export const pictures: Family = {
  title: 'Pictures',
  controls: () => ({
    CachedImage: {
      'over its thumbnail': (
        <CachedImage url={FROM_NETWORK} thumbnailUrl={address(hills('#f2b5c4', 30))} style={BOX} />
      ),
      'with a thumbnail alone': <CachedImage thumbnailUrl={MORNING} style={BOX} />,
      'fitted inside': <CachedImage url={MORNING} resizeMode="contain" style={BOX} />,
      'without an address': <CachedImage placeHolderImage={defaultLessonPicture} style={BOX} />,
      'not to be had': <CachedImage url={MISSING} style={BOX} />,
      'with a substitute': <CachedImage url={MISSING} substitute={<Text>A hill at noon</Text>} style={BOX} />,
      'from its downloaded copy': (
        <WithDownloads>
          <CachedImage url={DOWNLOADED} style={BOX} accessibilityLabel="Downloaded" />
        </WithDownloads>
      ),
      'whose copy is broken': (
        <WithDownloads>
          <CachedImage url={BROKEN} style={BOX} accessibilityLabel="Broken copy" />
        </WithDownloads>
      ),
      'with another address': <ChangingAddress />,
      'from the network': (
        <CachedImage url={media('pictures/shop.png')} style={BOX} accessibilityLabel="From the network" />
      ),
    },
    LessonPreviewImage: {
      'of a lesson without pictures': (
        <View style={{ width: 200, height: 150 }}>
          <LessonPreviewImage lesson={null} />
        </View>
      ),
    },
    MemberLogo: {
      'of a design without logo': (
        <View>
          <MemberLogo />
          <Text>(nothing)</Text>
        </View>
      ),
    },
  }),
};
