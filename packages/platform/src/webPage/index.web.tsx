import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { WebPageProps } from './types';

export type { WebPageProps };

/** See the phone's module. Our own page is isolated and may only frame others without their logins. */
export function WebPage({ address, onLoaded, style }: WebPageProps) {
  const place = useRef<View>(null);
  const loaded = useEffectEvent(() => onLoaded?.());

  useEffect(() => {
    const parent: unknown = place.current;
    if (!(parent instanceof HTMLElement) || !URL.canParse(address, location.href)) return;
    const { protocol, host } = new URL(address, location.href);
    if (!/^https?:/.test(protocol)) return;
    const frame = document.createElement('iframe');
    Object.assign(frame, { credentialless: true, src: address, title: host });
    Object.assign(frame.style, { border: '0', width: '100%', height: '100%' });
    frame.addEventListener('load', () => loaded());
    parent.append(frame);
    return () => frame.remove();
  }, [address]);

  return <View ref={place} style={[styles.page, style]} />;
}

const styles = StyleSheet.create({ page: { flex: 1 } });
