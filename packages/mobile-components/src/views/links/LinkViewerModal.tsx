/*
 * Shows the followed link full screen in a web view, or in a PDF view on Android, with an optional
 * header to close it or open it elsewhere. The link lives in the store: FollowedLink mounts the
 * modal while one is set, and closing dispatches an action instead of changing local state.
 * Mounting frees the screen's orientation and unmounting restores portrait, so the rest of the app
 * stays upright.
 */
import { linkUnPressed } from '@meridane/core/context/actions';
import { isLargeScreen } from '@meridane/core/context/layout';
import { getDocsReaderUrl } from '@meridane/core/session/docsReader';
import { isAndroid } from '@meridane/platform/device';
import { canOpenAddress, openAddress } from '@meridane/platform/links';
import { PdfView } from '@meridane/platform/pdfView';
import { unlockOrientation } from '@meridane/platform/window';
import ExternalLink from 'lucide-react-native/icons/external-link';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type Edges, SafeAreaView } from 'react-native-safe-area-context';
import { OpacityTouchable } from '../../components/buttons/OpacityTouchable';
import { LAYERS } from '../../components/design/layers';
import { useDesign } from '../../components/design/useDesign';
import { restorePortrait, useIsPortrait } from '../../components/device/orientation';
import { ELEVATION_STYLES } from '../../components/elevation/elevation';
import { useTranslation } from '../../components/i18n/useTranslation';
import { CloseIcon } from '../../components/icons/CloseIcon';
import { lineIcon } from '../../components/icons/lineIcon';
import { PlatformModal } from '../../components/modals/PlatformModal';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';
import { Text } from '../../components/text/Text';
import { WebContentCommonWebView } from '../../components/web/WebContentCommonWebView';
import { WebPageFailure } from '../../components/web/WebPageFailure';

const OpenOutsideIcon = lineIcon(ExternalLink);

/**
 * The edges are split over two nested views so that the strip behind the status bar can take the
 * header's colour while the page stays white.
 */
const TOP: Edges = ['top'];
const OTHER_EDGES: Edges = ['left', 'right', 'bottom'];

/** Whether something else on the phone can open the address; yes until it is known. */
function useCanOpen(address: string): boolean {
  const [canOpen, setCanOpen] = useState(true);
  useEffect(() => {
    // A rejected check is swallowed and leaves the value as it was. The button to open outside
    // therefore stays unless the answer is a definite no.
    canOpenAddress(address).then(setCanOpen, () => undefined);
  }, [address]);
  return canOpen;
}

/** Shows a link over the app, in whichever way the phone is held. */
export function LinkViewerModal({ followLink }: { readonly followLink: string }) {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const { mainColor } = useDesign();
  const accessToken = useAppSelector(({ userProfile }) => userProfile.token);
  // Read into a constant first. Called behind the || below, this hook would be skipped on a large
  // screen and the order of hooks would change.
  const isPortrait = useIsPortrait();
  // A phone on its side has no room to spare; a larger screen keeps the way out.
  const hasHeader = useAppSelector(isLargeScreen) || isPortrait;
  const canOpen = useCanOpen(followLink);

  // The empty dependency list ties this to the life of the modal. restorePortrait is returned, not
  // called, so React runs it as the cleanup on unmount.
  useEffect(() => {
    unlockOrientation();
    return restorePortrait;
  }, []);

  // Shared by the header button and the system's close request. The second matters when a phone
  // lies on its side, where there is no header.
  const close = () => dispatch(linkUnPressed());
  // On Android the web view loads the link through the docs reader, whose address is built with
  // the access token; elsewhere it loads the link itself. Use this value for the web view alone.
  // The label, the header, the PDF view and the button to open outside take followLink. The PDF
  // test is a case-sensitive search anywhere in the link: `a.pdf?x=1` matches and `a.PDF` goes to
  // the web view.
  const address = isAndroid() ? getDocsReaderUrl({ docUrl: followLink, accessToken }) : followLink;
  return (
    <PlatformModal aria-label={followLink} transparent animationType="slide" onRequestClose={close}>
      <SafeAreaView edges={TOP} style={[styles.page, hasHeader && { backgroundColor: mainColor }]}>
        <SafeAreaView edges={OTHER_EDGES} style={styles.page}>
          {hasHeader && (
            <View style={[styles.header, { backgroundColor: mainColor }]}>
              <OpacityTouchable accessibilityLabel={t('global-user:close')} onPress={close} hitSlop={15}>
                <CloseIcon fill="white" style={styles.close} />
              </OpacityTouchable>
              {/* Never the address that is loaded: it may hold the user's token. */}
              <Text numberOfLines={1} style={styles.link}>
                {followLink}
              </Text>
              {canOpen && (
                <OpacityTouchable
                  accessibilityLabel={t('global-user:links.openOutside')}
                  onPress={() => openAddress(followLink).catch(() => undefined)}
                  hitSlop={12}
                >
                  <OpenOutsideIcon fill="white" style={styles.open} />
                </OpacityTouchable>
              )}
            </View>
          )}
          {isAndroid() && followLink.includes('.pdf') ? (
            <PdfView address={followLink} renderFailure={(retry) => <WebPageFailure retry={retry} />} />
          ) : (
            <WebContentCommonWebView uri={address} color={mainColor} />
          )}
        </SafeAreaView>
      </SafeAreaView>
    </PlatformModal>
  );
}

/** The link that was pressed last, until it is closed; a new one opens afresh. */
export function FollowedLink() {
  const followLink = useAppSelector(({ appContextNatif }) => appContextNatif.followLink);
  // The double negation turns a missing link into false, which React renders as nothing. As the
  // key is the link itself, pressing the same one while it is open changes nothing.
  return !!followLink && <LinkViewerModal key={followLink} followLink={followLink} />;
}

/**
 * The raised layer keeps the header and its shadow above the page that follows it. The link takes
 * the width between the icons and is cut to one line.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  header: {
    height: 50,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
    zIndex: LAYERS.raised,
    ...ELEVATION_STYLES.lvl3,
  },
  close: { width: 19, height: 19 },
  link: { flex: 1, marginHorizontal: 16, fontSize: 15, color: 'white' },
  open: { width: 25, height: 25 },
});
