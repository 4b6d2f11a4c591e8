/** The path of a picture that the phone has saved. */
export const toLocalPath = async (uri: string): Promise<string> => decodeURI(uri).replace(/^file:\/\//, '');
