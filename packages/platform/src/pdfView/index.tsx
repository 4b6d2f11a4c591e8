import { StyleSheet } from 'react-native';
import Pdf from 'react-native-pdf';
import type { PdfViewProps } from './types';

function note(what: string): void {
  if (__DEV__) console.debug(`PDF: ${what}`);
}

/** Shows a PDF document over all the room that there is, and keeps it for the next time. */
export const PdfView = ({ address }: PdfViewProps) => (
  <Pdf
    source={{ uri: address, cache: true }}
    // The library takes any certificate unless it is told otherwise.
    trustAllCerts={false}
    onLoadComplete={(pages) => note(`${pages} pages`)}
    onPageChanged={(page) => note(`page ${page}`)}
    // Without the addresses: they may hold a token.
    onError={({ name, status }) => note(`${name} ${status ?? ''}`)}
    onPressLink={() => note('a link was pressed')}
    style={styles.document}
  />
);

const styles = StyleSheet.create({ document: { flex: 1, width: '100%' } });
