import type { AppConfig } from '@meridane/core/config/records';

/** A debugger replaces the class behind all requests by its own, which hides them from the phone's tools. */
export function restoreOriginalXhr({ environment }: AppConfig): void {
  if (environment !== 'dev') return;
  const global: { XMLHttpRequest?: unknown; originalXMLHttpRequest?: unknown } = globalThis;
  if (global.originalXMLHttpRequest) global.XMLHttpRequest = global.originalXMLHttpRequest;
}
