import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSteadyHandler } from '../steadyHandler';
import type { PrivateWebPageProps } from './types';

export type { PrivateWebPageProps };

/** Nothing for a page of another origin, which no other page may watch. */
function addressIn(frame: HTMLIFrameElement): string | undefined {
  try {
    return frame.contentWindow?.location.href;
  } catch {
    return undefined;
  }
}

/** See the phone's module: a frame plays the web view, with storage of its own that ends with it. */
export function PrivateWebPage({ address, onNavigate, onLoaded, onError, style }: PrivateWebPageProps) {
  const place = useRef<View>(null);
  const mayGoTo = useSteadyHandler(onNavigate);
  const loaded = useSteadyHandler(() => {
    if (!navigator.onLine) onError?.(new Error('No network'));
    onLoaded?.();
  });

  useEffect(() => {
    const parent: unknown = place.current;
    if (!(parent instanceof HTMLElement)) return;
    const frame = document.createElement('iframe');
    Object.assign(frame, { credentialless: true, src: address, title: new URL(address, location.href).host });
    Object.assign(frame.style, { border: '0', width: '100%', height: '100%', background: 'white' });

    const check = () => {
      const current = addressIn(frame);
      if (current && !mayGoTo(current)) frame.contentWindow?.stop();
    };
    // The next page has its address as soon as the last one has gone, before it runs anything.
    const watch = () => frame.contentWindow?.addEventListener('pagehide', () => setTimeout(check));
    frame.addEventListener('load', () => {
      check();
      if (addressIn(frame)) watch();
      loaded();
    });
    parent.append(frame);
    return () => frame.remove();
  }, [address, mayGoTo, loaded]);

  return <View ref={place} style={[styles.page, style]} />;
}

const styles = StyleSheet.create({ page: { flex: 1 } });
