import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Pdf from 'react-native-pdf';
import type { PdfViewProps } from './types';

function note(what: string): void {
  if (__DEV__) console.debug(`PDF: ${what}`);
}

/** Shows a PDF document over all the room that there is, and caches it for the next time. */
export function PdfView({ address, renderFailure }: PdfViewProps) {
  const [hasFailed, setFailed] = useState(false);
  const [mayBeKept, setMayBeKept] = useState(true);
  const retry = () => {
    setFailed(false);
    // What was kept may be the very thing that can't be read.
    setMayBeKept(false);
  };
  if (hasFailed) return <View style={styles.document}>{renderFailure?.(retry)}</View>;
  return (
    <Pdf
      source={{ uri: address, cache: mayBeKept }}
      // The library takes any certificate unless it is told otherwise.
      trustAllCerts={false}
      onLoadComplete={(pages) => note(`${pages} pages`)}
      onPageChanged={(page) => note(`page ${page}`)}
      onError={({ name, status }) => {
        // Without the addresses: they may hold a token.
        note(`${name} ${status ?? ''}`);
        setFailed(true);
      }}
      onPressLink={() => note('a link was pressed')}
      style={styles.document}
    />
  );
}

const styles = StyleSheet.create({ document: { flex: 1, width: '100%' } });
