/** The learning server that this build speaks to; `npm run android` and `npm run ios` name the developer's machine. */
export const SERVER_ADDRESS: string = process.env.EXPO_PUBLIC_SERVER ?? 'http://localhost:4280';
