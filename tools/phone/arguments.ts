const [system = '', locale = '', story = '', bundle = '', disk = '', server = '', pictures] =
  process.argv.slice(2);

/** Half of the stories play on a phone that speaks German: its words are long. */
const language: 'en' | 'de' = locale === 'de' ? 'de' : 'en';

/** What `play.ts` was started with. `disk` is the folder of what the phone keeps. */
export const play = { system, language, story, bundle, disk, server, pictures };

export const isIos = system === 'ios';
