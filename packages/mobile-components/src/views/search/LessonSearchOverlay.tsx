import type { CategoryRecord } from '@meridane/core/categories/records';
import { headerHeight } from '@meridane/core/context/layout';
import { hideSearch } from '@meridane/core/filters/actions';
import type { JoinedLesson } from '@meridane/core/lessons/joinedLesson';
import { showScanModal } from '@meridane/core/portals/scanModal';
import { dismissKeyboard } from '@meridane/platform/keyboard';
import QrCode from 'lucide-react-native/icons/qr-code';
import { useDeferredValue, useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';
import { hasNativeDriver } from '../../components/animation/driver';
import { useAnimationValue } from '../../components/animation/instanceValues';
import { useReducedMotion } from '../../components/animation/useReducedMotion';
import { ActionButton } from '../../components/buttons/ActionButton';
import { Pressable } from '../../components/buttons/Pressable';
import { NO_OUTLINE } from '../../components/design/noOutline';
import { useDesign } from '../../components/design/useDesign';
import { useBackButton } from '../../components/device/useBackButton';
import { CompactSearchField } from '../../components/fields/CompactSearchField';
import { useTranslation } from '../../components/i18n/useTranslation';
import { lineIcon } from '../../components/icons/lineIcon';
import { CLIPPED } from '../../components/layout/clipped';
import { useModalFocus } from '../../components/modals/useModalFocus';
import { useAppDispatch, useAppSelector } from '../../components/state/hooks';
import { goToLessonSearch, goToStartLesson } from '../../navigation/actions';
import { CategoryStrip } from './overlay/CategoryStrip';
import { LessonSearchOverlayResults } from './overlay/LessonSearchOverlayResults';
import { useLessonSearchQuery } from './useLessonSearchQuery';

const ScanIcon = lineIcon(QrCode);
const PANEL_HEIGHT = 125;
/** The keyboard has gone by then. */
const SCAN_DELAY = 200;

/** The panel unfolds; then the field comes in from the side while the page darkens, which alone a calm phone shows. */
function useOpening() {
  const { width } = useWindowDimensions();
  const isCalm = useReducedMotion();
  const height = useAnimationValue(isCalm ? PANEL_HEIGHT : 0);
  const translateX = useAnimationValue(isCalm ? 0 : width);
  const opacity = useAnimationValue(0);
  useEffect(() => {
    const opening = Animated.sequence([
      Animated.timing(height, { toValue: PANEL_HEIGHT, duration: 125, useNativeDriver: false }),
      Animated.parallel([
        Animated.spring(translateX, {
          toValue: 0,
          speed: 20,
          bounciness: 4,
          useNativeDriver: hasNativeDriver,
        }),
        Animated.timing(opacity, { toValue: 0.7, duration: 100, useNativeDriver: hasNativeDriver }),
      ]),
    ]);
    opening.start();
    return () => opening.stop();
  }, [height, translateX, opacity]);
  return { height, translateX, opacity };
}

function OpenOverlay() {
  const t = useTranslation();
  const dispatch = useAppDispatch();
  const design = useDesign();
  const { height, translateX, opacity } = useOpening();
  const [text, setText] = useState('');
  const [category, setCategory] = useState<CategoryRecord | null>(null);
  // A key shows its letter at once; the results follow.
  const searchText = useDeferredValue(text);
  useLessonSearchQuery({ searchText: text });

  const close = () => {
    dismissKeyboard();
    dispatch(hideSearch());
  };
  useBackButton(() => dispatch(hideSearch()));
  const overlay = useRef<View>(null);
  useModalFocus(overlay, close);
  const submit = () => {
    close();
    dispatch(goToLessonSearch(text));
  };
  const scan = () => {
    close();
    setTimeout(() => dispatch(showScanModal()), SCAN_DELAY);
  };
  const open = (lesson: JoinedLesson) => {
    close();
    dispatch(goToStartLesson(lesson));
  };

  return (
    <View
      ref={overlay}
      testID="search.overlay"
      tabIndex={-1}
      onAccessibilityEscape={close}
      style={styles.overlay}
    >
      <Animated.View style={[styles.panel, { height }]}>
        <Animated.View style={[styles.fieldRow, { transform: [{ translateX }] }]}>
          <CompactSearchField
            autoFocus
            value={text}
            onChange={setText}
            onReset={() => setText('')}
            onSubmit={submit}
            style={styles.field}
          />
          <ActionButton
            text={t('global-user:search.searchByScan')}
            Icon={ScanIcon}
            iconStyle={styles.scanIcon}
            bgColor={design.mainColor}
            textColor={design.mainColorText}
            btnStyle={styles.scan}
            onPress={scan}
          />
        </Animated.View>
        <CategoryStrip selected={category} onSelect={setCategory} design={design} />
      </Animated.View>
      {searchText || category ? (
        <LessonSearchOverlayResults
          searchText={searchText}
          category={category}
          mainColor={design.mainColor}
          onItemPress={open}
        />
      ) : (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={t('global-user:close')}
          onPress={close}
          style={styles.rest}
        >
          <Animated.View style={[styles.veil, { opacity }]} />
        </Pressable>
      )}
    </View>
  );
}

/** The quick search below the home's header. It begins empty each time it opens. */
export function LessonSearchOverlay() {
  return useAppSelector(({ appContextNatif }) => appContextNatif.showSearch) ? <OpenOverlay /> : null;
}

const styles = StyleSheet.create({
  // The mark on the feed's tab reaches a little above the header's edge.
  overlay: {
    ...StyleSheet.absoluteFill,
    top: headerHeight - 4,
    borderTopWidth: 4,
    borderTopColor: 'white',
    ...NO_OUTLINE,
  },
  panel: { backgroundColor: 'white', ...CLIPPED },
  fieldRow: { height: 50, flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 16 },
  field: { flex: 1 },
  scan: { borderRadius: 5, paddingHorizontal: 12 },
  scanIcon: { width: 20, height: 20 },
  rest: { flex: 1 },
  veil: { flex: 1, backgroundColor: 'black' },
});
