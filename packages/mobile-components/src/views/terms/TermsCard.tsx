/*
 * Shows the terms in a scrolling area and calls onRead once their end has come into sight. Scroll
 * events, the size of the text and the layout of the area each write what they measure into one
 * shared object, and then have it judged by isAtEnd. The arrow below the text is the short way: it
 * scrolls down and reports the text as read itself. Whether the text counts as read is kept by the
 * parent, which hands it back as isRead to take the hint away.
 */
import { showAlert } from '@meridane/platform/alert';
import { openAddress } from '@meridane/platform/links';
import { isMotionReduced } from '@meridane/platform/motion';
import { useRef } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import { OpacityTouchable } from '../../components/buttons/OpacityTouchable';
import { colors, TEXT_COLOR } from '../../components/design/colors';
import { useDesign } from '../../components/design/useDesign';
import { useTranslation } from '../../components/i18n/useTranslation';
import { ArrowDownIcon } from '../../components/icons/icons';
import { ReadingScroller } from '../../components/layout/ReadingScroller';
import { LoadingSpinner } from '../../components/progress/LoadingSpinner';
import { useAppSelector } from '../../components/state/hooks';
import { Text } from '../../components/text/Text';
import { isAtEnd } from './reading';
import { getTermsAddress, getTermsText } from './termsTexts';

interface TermsCardProps {
  /** The text was read to its end. */
  readonly isRead: boolean;
  /**
   * May be called many times, once for each event that finds the end in sight, so it must bear
   * repetition.
   */
  readonly onRead: () => void;
}

/**
 * A failure ends in the alert, so the press handler can let go of the promise.
 */
const open = (address: string) =>
  openAddress(address).catch(() => showAlert('Error', 'Could not open Terms of Services '));

/** The text of the terms, with the way to its end and to the full terms. */
export function TermsCard({ isRead, onRead }: TermsCardProps) {
  const t = useTranslation();
  const { mainColor } = useDesign();
  const isLoading = useAppSelector(({ appContext }) => appContext.fetchConfigLoading);
  const text = useAppSelector(getTermsText);
  const address = useAppSelector(getTermsAddress);
  const area = useRef<ScrollView>(null);
  // Changed in place: the values outlive a render, and writing them causes none, so scrolling does
  // not redraw the text.
  const heights = useRef({ content: 0, visible: 0, hint: 0, offset: 0 }).current;

  // Without an argument the text is judged from its top, whatever offset is stored, so only a text
  // that fits without scrolling counts as read. With 400 visible, a content of 410 passes, as 400
  // >= 390, while one of 1000 has to be scrolled to 580 first.
  const check = (offset = 0) => {
    if (isAtEnd({ ...heights, offset })) onRead();
  };
  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    heights.content = nativeEvent.contentSize.height;
    heights.visible = nativeEvent.layoutMeasurement.height;
    heights.offset = nativeEvent.contentOffset.y;
    check(heights.offset);
  };
  // With a content of 1000, 400 visible and a hint of 40, this scrolls to 560. Once the hint is
  // gone the area is 440 high, and 560 + 440 is exactly the end.
  const jumpToEnd = () => {
    // The hint goes, and the text takes its room.
    area.current?.scrollTo({
      y: heights.content - heights.visible - heights.hint,
      animated: !isMotionReduced(),
    });
    // Reported here and not left to the scroll events: in that example they would see 560 + 400 =
    // 960, short of the 980 that isAtEnd asks for while the hint still stands.
    onRead();
  };

  // Comes after the hooks, which React needs in the same order on every render. Loading removes
  // the scroller but not this component, so the stored offset is still there for the next
  // scroller.
  if (isLoading) {
    return (
      <View style={styles.loading}>
        <LoadingSpinner loaderSize={60} loaderColor={mainColor} text={t('global-user:tos.loading')} />
      </View>
    );
  }
  return (
    <>
      <ReadingScroller
        ref={area}
        scrollEventThrottle={400}
        onScroll={follow}
        // Android drops the throttled events, and the last one with them.
        onScrollEndDrag={follow}
        onMomentumScrollEnd={follow}
        onContentSizeChange={(_, height) => {
          heights.content = height;
          // Whoever comes back from the full terms goes on reading, though the text was fetched again meanwhile.
          area.current?.scrollTo({ y: heights.offset, animated: false });
          check();
        }}
        onLayout={({ nativeEvent }) => {
          heights.visible = nativeEvent.layout.height;
          check();
        }}
        style={styles.area}
      >
        <Text selectable style={styles.text}>
          {text}
        </Text>
      </ReadingScroller>
      {!!address && (
        <OpacityTouchable accessibilityRole="link" onPress={() => open(address)} style={styles.link}>
          <Text style={styles.linkText}>{t('global-user:personalData')}</Text>
        </OpacityTouchable>
      )}
      {!isRead && (
        <View
          onLayout={({ nativeEvent }) => {
            heights.hint = nativeEvent.layout.height;
          }}
          style={styles.hint}
        >
          <Text style={styles.hintText}>{t('global-user:tos.untilTheEnd')}</Text>
          <OpacityTouchable
            accessibilityLabel={t('global-user:tos.untilTheEnd')}
            onPress={jumpToEnd}
            hitSlop={8}
            style={styles.arrow}
          >
            <ArrowDownIcon fill={colors.darkText} style={styles.arrowIcon} />
          </OpacityTouchable>
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  loading: { flex: 1, justifyContent: 'center' },
  area: { flex: 1, margin: 16, marginBottom: 8 },
  text: { fontSize: 15, lineHeight: 22, color: TEXT_COLOR },
  link: { minHeight: 36, alignItems: 'center', justifyContent: 'center' },
  linkText: { fontSize: 14, color: colors.darkText, textDecorationLine: 'underline' },
  hint: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 16, paddingVertical: 4 },
  hintText: { flex: 1, fontSize: 13, color: '#d00000' },
  arrow: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: colors.calm,
  },
  arrowIcon: { width: 18, height: 18 },
});
