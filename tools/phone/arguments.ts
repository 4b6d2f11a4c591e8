const [system = '', story = '', bundle = '', disk = '', server = ''] = process.argv.slice(2);

/** What `play.ts` was started with. `disk` is the folder of what the phone keeps. */
export const play = { system, story, bundle, disk, server };

export const isIos = system === 'ios';
