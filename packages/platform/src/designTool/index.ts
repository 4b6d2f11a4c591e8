export interface PublishedDesign {
  readonly exportUrl: string;
  readonly designId: string;
}

interface DesignSession {
  readonly width?: number;
  readonly height?: number;
  readonly onDesignPublish: (design: PublishedDesign) => void;
  readonly onDesignClose: () => void;
}

/** Lets an author draw a picture. */
export interface DesignTool {
  createDesign(session: DesignSession & { readonly type: string }): void;
  editDesign(session: DesignSession & { readonly designId: string }): void;
}

/** A console's page provides it; phones have none. */
export const getDesignTool = (): DesignTool | undefined => Reflect.get(globalThis, 'CanvasApi');
