export interface GoogleSettings {
  readonly webClientId?: string;
  readonly iosClientId?: string;
  readonly scopes?: readonly string[];
  /** The server may act for the user while the app is closed. */
  readonly offlineAccess?: boolean;
}
