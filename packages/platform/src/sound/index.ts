import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import { defer, map, mergeAll, Observable } from 'rxjs';
import { loadableAddress } from '../fileAddress';
import { soundOf } from './soundOf';
import type { Sound, SoundLabel } from './types';

export type { Sound, SoundLabel } from './types';

/**
 * Both sound whatever the phone's silent switch says. Who plays a short one pauses it as the app is left: the library would
 * do so too, but go on with it at the return.
 */
const SHORT_MODE = { playsInSilentMode: true, shouldPlayInBackground: true } as const;
const LONG_MODE = { ...SHORT_MODE, interruptionMode: 'doNotMix' } as const;

/** Gives whether the phone agrees: during a call, an iPhone doesn't. */
const setMode = (label?: SoundLabel): Promise<boolean> =>
  setAudioModeAsync(label ? LONG_MODE : SHORT_MODE).then(
    () => true,
    () => false,
  );

/** A sound that was loaded without its mode. Else the silent switch would silence it after the call. */
const withoutMode = (sound: Sound, label?: SoundLabel): Sound => ({
  ...sound,
  play() {
    void setMode(label);
    sound.play();
  },
});

/**
 * Emits the sound of a web address, a file's address or a file's path once it can be played; from then on the
 * subscriber has to release it. With a label it goes on while the phone is locked, and shows on the lock screen.
 */
export const loadSound = (source: string, label?: SoundLabel): Observable<Sound> =>
  defer(async () => {
    const isModeSet = await setMode(label);
    const uri = await loadableAddress(source.startsWith('/') ? `file://${source}` : source);
    const loading = whenLoaded(uri, label);
    return isModeSet ? loading : loading.pipe(map((sound) => withoutMode(sound, label)));
  }).pipe(mergeAll());

const whenLoaded = (uri: string, label?: SoundLabel): Observable<Sound> =>
  new Observable((subscriber) => {
    // Else an iPhone ends the app's audio session after each pause, and so stops a film that has begun meanwhile.
    const player = createAudioPlayer({ uri }, { keepAudioSessionActive: !label });
    let isHandedOver = false;
    const loading = player.addListener('playbackStatusUpdate', ({ isLoaded, error }) => {
      if (error) return subscriber.error(new Error(error));
      if (!isLoaded) return;
      isHandedOver = true;
      subscriber.next(soundOf(player, label));
      subscriber.complete();
    });
    return () => {
      loading.remove();
      if (isHandedOver) return;
      player.remove();
      player.release();
    };
  });
