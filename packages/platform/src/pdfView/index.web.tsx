import { WebPage } from '../webPage';
import type { PdfViewProps } from './types';

/** A browser has a reader of its own. */
export const PdfView = ({ address }: PdfViewProps) => <WebPage address={address} />;
