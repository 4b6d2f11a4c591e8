import { type BarcodeSettings, CameraView } from 'expo-camera';
import { StyleSheet } from 'react-native';
import type { CodeScannerProps } from './types';

const EVERY_CODE: BarcodeSettings = {
  barcodeTypes: [
    'aztec',
    'codabar',
    'code39',
    'code93',
    'code128',
    'datamatrix',
    'ean8',
    'ean13',
    'itf14',
    'pdf417',
    'qr',
    'upc_a',
    'upc_e',
  ],
};

/** Covers its parent with what the camera sees, and reads the codes in it. The camera runs while this is mounted. */
export const CodeScanner = ({ onBarCodeRead }: CodeScannerProps) => (
  <CameraView
    flash="on"
    barcodeScannerSettings={EVERY_CODE}
    onBarcodeScanned={({ data }) => data && onBarCodeRead(data)}
    style={StyleSheet.absoluteFill}
  />
);
