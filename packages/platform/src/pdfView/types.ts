export interface PdfViewProps {
  readonly address: string;
}
