import { isAndroid } from '@meridane/platform/device';
import { mustOpenOutside } from '@meridane/platform/links';
import { completeAddress } from '@meridane/platform/links/schemes';
import { getEdition } from '../../config/edition';
import { getDocsReaderUrl } from '../../session/docsReader';
import { withLogin } from '../../session/loginAddress';
import type { ContentPageRecord } from '../records';

type WebPage = Pick<ContentPageRecord, 'webContentUrl' | 'webContentMetadata'>;

interface Reader {
  readonly accessToken: string | null | undefined;
  readonly ownerMemberId: string | null | undefined;
}

/**
 * In which view a page's content is shown, if not outside the app, and from where. Only the address of a web view may
 * hold the user's token.
 */
export interface WebContent {
  readonly kind: 'pdf' | 'web' | 'outside';
  readonly address: string;
}

/** For a page that names no address. */
export const getDefaultWebContentUrl = (): string => getEdition().webSiteUrl ?? '';

const addressOf = ({ webContentUrl }: WebPage): string =>
  completeAddress(webContentUrl || getDefaultWebContentUrl());

export function getWebContent(
  page: WebPage,
  lesson: { readonly type?: string },
  { accessToken, ownerMemberId }: Reader,
): WebContent {
  const address = addressOf(page);
  if (mustOpenOutside(address)) return { kind: 'outside', address };
  if (lesson.type?.includes('external-wbt')) {
    const { rawLogin } = getEdition();
    const login = { rawLogin, access_token: accessToken, parentMemberId: ownerMemberId };
    return { kind: 'web', address: withLogin(address, login) };
  }
  // An iPhone's web view shows documents by itself.
  if (!isAndroid()) return { kind: 'web', address };
  if (page.webContentMetadata?.contentType === 'pdf' || address.indexOf('.pdf') > 0)
    return { kind: 'pdf', address };
  return { kind: 'web', address: getDocsReaderUrl({ docUrl: address, accessToken }) };
}

/** Of content that reports the learner's progress to the server: in a build for development, to that build's own. */
export function getTrackedContentUrl(page: WebPage, accessToken: Reader['accessToken']): string {
  const { API_ROOT, productionApiUrl, stagingApiUrl } = getEdition();
  let address = addressOf(page);
  if (API_ROOT && API_ROOT !== 'production') {
    for (const base of [productionApiUrl, stagingApiUrl])
      if (base) address = address.replace(base, () => API_ROOT);
  }
  return withLogin(address, { access_token: accessToken });
}
