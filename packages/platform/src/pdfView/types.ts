import type { WebPageProps } from '../webPage/types';

export interface PdfViewProps extends Pick<WebPageProps, 'renderFailure'> {
  readonly address: string;
}
