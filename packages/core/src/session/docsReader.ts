import { getApiUrl } from './session';

interface LinkedDocument {
  readonly docUrl: string;
  readonly accessToken: string | null | undefined;
}

/** A page of the server that shows a document: Android's web views can't show many kinds by themselves. */
export const getDocsReaderUrl = ({ docUrl, accessToken }: LinkedDocument): string =>
  `${getApiUrl()}/user/docs-reader?docUrl=${encodeURIComponent(docUrl)}&access_token=${accessToken ?? ''}`;
