/** What the pages of the played phone have stored. */
export const webData = new Map<string, string>();

export const clearWebData = async (): Promise<void> => webData.clear();
