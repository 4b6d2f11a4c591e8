/** The content of an answer as text. */
export const textOf = (response: Response): Promise<string> => response.text();
