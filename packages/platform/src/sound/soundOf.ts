import type { AudioPlayer, AudioStatus } from 'expo-audio';
import { BehaviorSubject, Subject } from 'rxjs';
import { onHeadphonesGone } from '../headphones';
import type { Sound, SoundLabel, SoundState } from './types';

/** An iPhone refuses during a call: the sound then stays where it is. */
function start(player: AudioPlayer): boolean {
  try {
    player.play();
    return true;
  } catch {
    return false;
  }
}

/** Android fails at anything else, be it an empty text. */
const READABLE_ADDRESS = /^(https?|file):\/\//i;

/** Takes a loaded player over. */
export function soundOf(loaded: AudioPlayer, label?: SoundLabel): Sound {
  // A phone throws at every question to a player that is released.
  let player: AudioPlayer | undefined = loaded;
  const states = new BehaviorSubject<SoundState>({ isPlaying: false, isBuffering: false });
  const moves = new Subject<number>();
  const ends = new Subject<void>();
  const failures = new Subject<Error>();
  /** The app has started it, and not paused it since. */
  let isWanted = false;

  const change = (isPlaying: boolean, isBuffering = false) => {
    const known = states.value;
    if (isPlaying !== known.isPlaying || isBuffering !== known.isBuffering) {
      states.next({ isPlaying, isBuffering });
    }
  };
  const setPlaying = (isPlaying: boolean) => {
    if (!player) return;
    isWanted = isPlaying;
    if (!isPlaying) player.pause();
    change(isPlaying && start(player));
  };
  const seekTo = async (position: number) => player?.seekTo(position);

  const follow = ({ error, didJustFinish, isBuffering, playing, currentTime }: AudioStatus) => {
    if (error) {
      change(false);
      failures.next(new Error(error));
    } else if (didJustFinish) {
      setPlaying(false);
      // Phones don't start again by themselves from the end.
      const rewound = () => ends.next();
      seekTo(0).then(rewound, rewound);
    } else {
      // A browser's status says "not playing" for as long as the position is 0.
      const isPlaying = playing || !!player?.playing;
      // After a call the phone goes on with what it had paused, even if the app has paused it meanwhile. Only a sound on the
      // lock screen may start without the app.
      if (isPlaying && !isWanted && !label) return setPlaying(false);
      change(isBuffering ? states.value.isPlaying : isPlaying, isBuffering);
      if (!states.value.isPlaying) moves.next(currentTime);
    }
  };
  const following = loaded.addListener('playbackStatusUpdate', follow);
  const ignoreHeadphones = onHeadphonesGone(() => setPlaying(false));

  if (label) {
    const { title, artist, artwork = '' } = label;
    const metadata = { title, artist, artworkUrl: READABLE_ADDRESS.test(artwork) ? artwork : undefined };
    loaded.setActiveForLockScreen(true, metadata, { showSeekForward: true, showSeekBackward: true });
  }

  return {
    states,
    moves,
    ends,
    failures,
    play: () => setPlaying(true),
    pause: () => setPlaying(false),
    seekTo,
    getPosition: () => player?.currentTime ?? 0,
    getDuration: () => player?.duration || 0,
    setVolume(volume) {
      if (player) player.volume = volume;
    },
    release() {
      if (!player) return;
      following.remove();
      ignoreHeadphones();
      setPlaying(false);
      if (label) player.clearLockScreenControls();
      // On phones `remove` only takes the player off a list.
      player.remove();
      player.release();
      player = undefined;
    },
  };
}
