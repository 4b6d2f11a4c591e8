import type { Breadcrumb } from '@sentry/react-native';

/** The addresses in a breadcrumb may carry tokens in their query, which iPhones note apart from the address. */
export function withoutQuery(crumb: Breadcrumb): Breadcrumb {
  if (!crumb.data) return crumb;
  const { url, 'http.query': _query, ...data } = crumb.data;
  return { ...crumb, data: { ...data, url: typeof url === 'string' ? url.split('?')[0] : url } };
}
