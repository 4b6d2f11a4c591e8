export interface PictureOptions {
  /** The size that is asked for, in pixels. */
  readonly width?: number;
  readonly height?: number;
  /** The picture gets exactly this size, and the user chooses the part of it. Else it keeps its form. */
  readonly cropping?: boolean;
  /** What it is for, by an id. */
  readonly purpose?: string;
}

export interface PickedPicture {
  /** Where it lies on this device, written as the files service does. The system may clear the place away. */
  readonly path: string;
  readonly width: number;
  readonly height: number;
  readonly mimeType: 'image/jpeg' | 'image/png';
}
