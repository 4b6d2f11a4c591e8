import type { Notice } from '@meridane/core/state/slices/notificationSystem';
import { type ReactNode, useEffect } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';
import { hasNativeDriver } from '../animation/driver';
import { useEntry } from '../animation/entry';
import { useAnimationValue } from '../animation/instanceValues';
import { OpacityTouchable } from '../buttons/OpacityTouchable';
import { LAYERS } from '../design/layers';
import { getElevationStyle } from '../elevation/elevation';
import { useTranslation } from '../i18n/useTranslation';
import { CloseIcon } from '../icons/CloseIcon';
import { Announcement } from './Announcement';

type Level = NonNullable<Notice['level']>;

const COLORS: { readonly [L in Level]: { readonly background: string; readonly text: string } } = {
  success: { background: '#95e984', text: '#0d951f' },
  info: { background: '#84d7e9', text: '#015b94' },
  error: { background: '#e98484', text: '#950d0d' },
  warning: { background: '#e9cd84', text: '#cfa100' },
  bad: { background: '#E8E8E8', text: '#9B9B9B' },
};

interface NotificationBannerProps
  extends Pick<Notice, 'level' | 'title' | 'text' | 'backgroundColor' | 'textColor' | 'style'> {
  /** Given, the banner has a cross. */
  readonly close?: () => void;
  /** Stays in the page's flow instead of floating over it. */
  readonly static?: boolean;
  /** The level of a shadow around it. */
  readonly elevation?: number;
  readonly children?: ReactNode;
}

/** A toast, which comes in from the left; a level decides its colours, whatever others are given. */
export function NotificationBanner({
  level,
  title,
  text,
  close,
  backgroundColor,
  textColor,
  style,
  static: isStatic = false,
  elevation,
  children,
}: NotificationBannerProps) {
  const t = useTranslation();
  const { height } = useWindowDimensions();
  const shown = useAnimationValue(0);
  const entry = useEntry(shown, { x: -200 });
  useEffect(() => {
    Animated.spring(shown, { toValue: 1, useNativeDriver: hasNativeDriver }).start();
  }, [shown]);

  const colors = level ? COLORS[level] : { background: backgroundColor, text: textColor };
  const color = { color: colors.text };
  return (
    <Animated.View style={[!isStatic && [styles.floating, { bottom: height * 0.1 }], style, entry]}>
      <View
        style={[
          styles.panel,
          getElevationStyle(elevation),
          { minHeight: height * 0.2, backgroundColor: colors.background },
          style && { width: style.width },
        ]}
      >
        {close && (
          <OpacityTouchable
            accessibilityLabel={t('global-user:close')}
            onPress={close}
            hitSlop={10}
            style={styles.cross}
          >
            <CloseIcon fill="black" style={styles.crossIcon} />
          </OpacityTouchable>
        )}
        {!!title && <Announcement text={title} style={[styles.title, color]} />}
        {!!text && <Announcement text={text} style={[styles.text, color]} />}
        {children}
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  floating: { position: 'absolute', left: 0, maxWidth: 400, zIndex: LAYERS.notice },
  panel: {
    maxWidth: 400,
    borderTopRightRadius: 10,
    borderBottomRightRadius: 10,
    boxShadow: '2px 2px 4px rgba(0, 0, 0, 0.5)',
    overflow: 'hidden',
  },
  cross: { position: 'absolute', top: 10, right: 10, zIndex: LAYERS.raised },
  crossIcon: { width: 15, height: 15 },
  title: { fontSize: 20, fontWeight: 'bold', marginTop: 10, marginLeft: 10, marginRight: 30 },
  text: { fontSize: 12, fontWeight: '500', margin: 10 },
});
