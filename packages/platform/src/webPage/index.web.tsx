import { useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSteadyHandler } from '../steadyHandler';
import type { WebPageHandle, WebPageProps } from './types';

export type { WebPageHandle, WebPageProps };

/** All that a page may do as a rule, but for leading the app's own page elsewhere. */
const SANDBOX = [
  'allow-scripts allow-same-origin allow-forms allow-modals allow-downloads',
  'allow-popups allow-popups-to-escape-sandbox allow-pointer-lock allow-presentation',
].join(' ');

/** A page of another origin keeps its document to itself. */
function inject({ contentDocument: page }: HTMLIFrameElement, script: string): void {
  page?.head?.append(Object.assign(page.createElement('script'), { text: script }));
}

/** See the phone's module. Our own page is isolated and may only frame others without their logins. */
export function WebPage({
  address,
  html,
  ref,
  onLoaded,
  playsMedia = false,
  scrollEnabled = true,
  injectedScript,
  onMessage,
  style,
}: WebPageProps) {
  const place = useRef<View>(null);
  const shown = useRef<HTMLIFrameElement>(null);
  useImperativeHandle(ref, () => ({ run: (script) => shown.current && inject(shown.current, script) }), []);
  const loaded = useSteadyHandler((frame: HTMLIFrameElement) => {
    if (injectedScript) inject(frame, injectedScript);
    onLoaded?.();
  });
  const posted = useSteadyHandler((text: string) => onMessage?.(text));

  useEffect(() => {
    const parent: unknown = place.current;
    if (!(parent instanceof HTMLElement) || !URL.canParse(address, location.href)) return;
    const { protocol, host } = new URL(address, location.href);
    if (!/^https?:/.test(protocol)) return;
    const frame = document.createElement('iframe');
    const source =
      html === undefined ? { credentialless: true, src: address } : { sandbox: SANDBOX, srcdoc: html };
    Object.assign(frame, source, { title: host });
    if (playsMedia) frame.allow = 'autoplay; fullscreen; encrypted-media';
    if (!scrollEnabled) frame.setAttribute('scrolling', 'no');
    Object.assign(frame.style, { border: '0', width: '100%', height: '100%' });
    frame.addEventListener('load', () => loaded(frame));
    const listen = ({ source, data }: MessageEvent<unknown>) => {
      if (source === frame.contentWindow && typeof data === 'string') posted(data);
    };
    window.addEventListener('message', listen);
    parent.append(frame);
    shown.current = frame;
    return () => {
      window.removeEventListener('message', listen);
      frame.remove();
    };
  }, [address, html, playsMedia, scrollEnabled, posted, loaded]);

  return <View ref={place} style={[styles.page, style]} />;
}

const styles = StyleSheet.create({ page: { flex: 1 } });
