import { WebPage } from '../webPage';
import type { PdfViewProps } from './types';

/** A browser has a reader of its own. */
export const PdfView = (props: PdfViewProps) => <WebPage {...props} />;
