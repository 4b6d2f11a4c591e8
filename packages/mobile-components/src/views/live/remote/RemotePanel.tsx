/*
 * Lays a sheet over the lower part of its parent that can be slid down until a strip of it is
 * left. usePanelDrag holds the state: the handle and the button in the header call settle, a drag
 * on the top of the sheet moves the same value, and the animated styles turn that value into the
 * slide and the fading of the header. The sheet reports its height through onLayout, from which
 * the length of the slide is taken.
 */
import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';
import { Pressable } from '../../../components/buttons/Pressable';
import { INACTIVE_COLOR, TEXT_COLOR } from '../../../components/design/colors';
import { useTranslation } from '../../../components/i18n/useTranslation';
import { DownIcon } from '../../../components/icons/icons';
import { CLIPPED } from '../../../components/layout/clipped';
import { ReadingScroller } from '../../../components/layout/ReadingScroller';
import { Text } from '../../../components/text/Text';
import { usePanelDrag } from './usePanelDrag';

interface RemotePanelProps {
  /** At its top, always in view. */
  readonly controls: ReactNode;
  /**
   * Scrolls beneath the controls, and only while the panel is open. Collapsed, it also leaves the
   * tab order, so that the keyboard does not land on text below the edge.
   */
  readonly children: ReactNode;
}

/** Lies over the foot of its parent. Collapsed, it lets the presenter see and touch what the room sees. */
export function RemotePanel({ controls, children }: RemotePanelProps) {
  const t = useTranslation();
  // The header starts from a third of the window, 300 of 900, and can shrink to 54.
  const { height } = useWindowDimensions();
  // The drag is bound to the handle and controls alone, which leaves vertical moves over the
  // content to the scroller. Their common View has collapsable off, since Android may otherwise
  // drop it from the native tree and leave the ref and the gesture without a view.
  const { isOpen, settle, drag, grip, panelStyle, headerStyle, onLayout } = usePanelDrag();
  return (
    <View style={[styles.layer, CLIPPED]}>
      {/* In a browser, an animated view takes this value only as a prop. */}
      <Animated.View pointerEvents="box-none" style={[styles.panel, panelStyle]}>
        <Animated.View
          style={[styles.header, { flexBasis: height / 3 }, !isOpen && styles.passed, headerStyle]}
        >
          {isOpen && (
            <Pressable role="button" onPress={() => settle(false)} style={styles.follow}>
              <View style={styles.pill}>
                <Text style={styles.followText}>{t('global-user:live.remote.followToLive')}</Text>
                <DownIcon fill="white" style={styles.arrow} />
              </View>
            </Pressable>
          )}
        </Animated.View>
        <View onLayout={onLayout} style={styles.sheet}>
          <GestureDetector gesture={drag}>
            <View ref={grip} collapsable={false}>
              <Pressable
                role="button"
                aria-label={t('global-user:live.remote.title')}
                aria-expanded={isOpen}
                onPress={() => settle(!isOpen)}
                style={styles.handle}
              >
                <View style={styles.handleBar} />
              </Pressable>
              {controls}
            </View>
          </GestureDetector>
          <ReadingScroller tabIndex={isOpen ? 0 : -1} scrollEnabled={isOpen} bounces={false}>
            {children}
          </ReadingScroller>
        </View>
      </Animated.View>
    </View>
  );
}

/**
 * Collapsed, 120 of the sheet stay in view. The handle takes 24 and the controls 50, which leaves
 * 46, just the height of the title line in the status panel. A change to one of these heights
 * changes what the presenter still sees.
 */
const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.1)', pointerEvents: 'box-none' },
  panel: { flex: 1, justifyContent: 'flex-end' },
  // On a low screen the header gives way, not the sheet, until only its button is left.
  header: { flexShrink: 1000, minHeight: 54 },
  passed: { pointerEvents: 'none' },
  follow: {
    flex: 1,
    paddingBottom: 10,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
  pill: {
    height: 34,
    paddingHorizontal: 16,
    borderRadius: 17,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    backgroundColor: TEXT_COLOR,
  },
  followText: { fontSize: 14, fontWeight: 'bold', color: 'white' },
  arrow: { width: 16, height: 16 },
  sheet: { flexShrink: 1, borderTopLeftRadius: 30, borderTopRightRadius: 30, backgroundColor: 'white' },
  handle: { height: 24, alignItems: 'center', justifyContent: 'center' },
  handleBar: { width: 44, height: 5, borderRadius: 3, backgroundColor: INACTIVE_COLOR },
});
