export interface CodeScannerProps {
  /** Called again and again while a code is in sight. */
  readonly onBarCodeRead: (text: string) => void;
  /** Names the field that stands in for the camera in a browser. */
  readonly fieldLabel: string;
}
