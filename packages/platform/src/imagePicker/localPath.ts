import { toPath } from '../files/uri';

/** The path of a picture that the phone has saved. */
export const toLocalPath = async (uri: string): Promise<string> => toPath(uri);
