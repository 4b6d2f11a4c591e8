export interface Content {
  /** The text, or its beginning when more of it comes. */
  readonly text: string;
  /** Gives the next part; nothing after the last. */
  readonly more?: () => Promise<string | undefined>;
}

export const contentOf = async (response: Pick<Response, 'text'>): Promise<Content> => ({
  text: await response.text(),
});
