/** The addresses whose picture has been shown since the app started: they come back without a preview and a fade. */
export const loadedPictures = new Set<string>();
