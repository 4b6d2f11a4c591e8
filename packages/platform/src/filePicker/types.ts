/** What the service says of a file that it has stored. */
export type StoredFile = {
  /** Public. */
  readonly url: string;
  /** Names the file for its removal. */
  readonly handle?: string;
  readonly filename?: string;
  readonly mimetype?: string;
  readonly size?: number;
};

export interface PickerOptions {
  /** Media types and extensions. */
  readonly accept?: string | readonly string[];
  readonly fromSources?: readonly string[];
  readonly lang?: string | null;
  readonly storeTo?: { readonly location?: string; readonly access?: string; readonly path?: string };
  readonly uploadInBackground?: boolean;
  readonly transformations?: { readonly crop?: { readonly aspectRatio?: number; readonly force?: boolean } };
  readonly displayMode?: 'inline' | 'overlay';
}

/** Exactly one of them is called, once. */
export interface PickerCallbacks {
  readonly onUploadDone: (result: { readonly filesUploaded: readonly StoredFile[] }) => void;
  readonly onFileUploadFailed: (error: unknown) => void;
  readonly onCancel: () => void;
}

export type Resize = { readonly width?: number; readonly height?: number; readonly fit?: string };

export interface ChosenFile extends Blob {
  readonly name: string;
}
