/** The learning server also serves the browser bundle; a development bundle is told where it is. */
export const SERVER_ADDRESS: string =
  process.env.EXPO_PUBLIC_SERVER ?? globalThis.location?.origin ?? 'http://localhost:4280';
