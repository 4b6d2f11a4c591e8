/** The players of a played phone. They read the real files, and their clocks run. */
import { accessSync, readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { isIos } from './arguments';
import { Releasable } from './bridge';
import { ask } from './network';
import { camera, Picture } from './pictures';

interface Source {
  readonly uri: string;
}

/** Seconds, from the head of a WAV or MP4 file. */
async function durationOf({ uri }: Source): Promise<number> {
  // Any address that doesn't start with `http` must be a `file:` one, or `fileURLToPath` throws.
  const file = uri.startsWith('http') ? (await ask(uri)).content : readFileSync(fileURLToPath(uri));
  // A WAV file has its bytes per second at offset 28. The head is counted as sound too, which
  // hardly matters: 32,044 bytes at 16,000 a second give 2.003 seconds.
  if (file.toString('latin1', 0, 4) === 'RIFF') return file.length / file.readUInt32LE(28);
  const head = file.indexOf('mvhd');
  if (head < 0) throw new Error(`Neither sound nor film: ${uri}`);
  // The byte after `mvhd` is the version. Version 1 has dates of 8 bytes instead of 4, which moves
  // the time scale from 16 to 24; its duration has 8 bytes from 28, of which the lower half is
  // read at 32. A duration of 1500 at a scale of 600 gives 2.5 seconds.
  const isLong = file[head + 4] === 1;
  return file.readUInt32BE(head + (isLong ? 32 : 20)) / file.readUInt32BE(head + (isLong ? 24 : 16));
}

const TICK = 0.1;

/** Those that the app has not released. */
export const players = new Set<Player>();

abstract class Player extends Releasable {
  duration = 0;
  currentTime = 0;
  playing = false;
  /**
   * Ticks from construction until `release`, also during a pause, when a tick changes nothing.
   */
  private clock = setInterval(() => this.playing && this.moveOn(TICK), TICK * 1000);

  constructor() {
    super();
    players.add(this);
  }
  /**
   * Called once the fields have their new values, since the subclasses read these for their
   * events.
   */
  protected abstract tell(what: 'loaded' | 'playing' | 'moved' | 'ended'): void;
  /**
   * The app may release the player while the file is read; then nothing is set or told. Nobody
   * awaits this, so a file that can't be read reaches the `unhandledRejection` handler of
   * `play.ts`, which ends the run.
   */
  protected async load(source: Source) {
    const duration = await durationOf(source);
    if (this.isReleased) return;
    this.duration = duration;
    this.tell('loaded');
  }
  private setPlaying(playing: boolean) {
    if (playing === this.playing) return;
    this.playing = playing;
    this.tell('playing');
  }
  /**
   * At 2.45 of 2.5 seconds a tick gives exactly 2.5, so the comparison below sees the end.
   * `playing` is cleared directly: `setPlaying` would tell of a pause before the end.
   */
  moveOn(seconds: number) {
    this.currentTime = Math.min(this.duration, this.currentTime + seconds);
    if (this.currentTime < this.duration) return this.tell('moved');
    this.playing = false;
    this.tell('ended');
  }
  play() {
    this.setPlaying(true);
  }
  pause() {
    this.setPlaying(false);
  }
  /** What its library does as the app is left, and at the return. */
  abstract followApp(isLeft: boolean): void;
  override release() {
    if (players.delete(this)) clearInterval(this.clock);
    super.release();
  }
}

/**
 * Shared by all players. `isInCall` makes an iPhone refuse to play; the others keep what the app
 * last asked for or met with.
 */
export const sound: {
  isInCall?: boolean;
  wasRefused?: boolean;
  onLockScreen?: string;
  playsInBackground?: boolean;
  ignoresSilentSwitch?: boolean;
} = {};

class AudioPlayer extends Player {
  volume = 1;
  private wasPlaying = false;

  constructor(source: Source) {
    super();
    void this.load(source);
  }
  protected tell(what: string) {
    const { currentTime, duration, playing } = this;
    const status = { currentTime, duration, playing, isLoaded: true, isBuffering: false, error: null };
    this.emit('playbackStatusUpdate', { ...status, didJustFinish: what === 'ended' });
  }
  /**
   * A refusal comes before `playing` changes, and each new attempt overwrites `wasRefused`.
   */
  override play() {
    sound.wasRefused = isIos && sound.isInCall;
    if (sound.wasRefused) throw new Error('Session activation failed');
    super.play();
  }
  followApp(isLeft: boolean) {
    if (sound.playsInBackground) return;
    if (!isLeft && this.wasPlaying) super.play();
    // Must come before the pause, which clears `playing`. At the return it becomes false, so that
    // a second return starts nothing.
    this.wasPlaying = isLeft && this.playing;
    if (isLeft) this.pause();
  }
  async seekTo(seconds: number) {
    this.currentTime = seconds;
    this.tell('moved');
  }
  /**
   * Without artwork the default passes the check; a bare path such as `/cover.png` fails on
   * Android, and the former title stays.
   */
  setActiveForLockScreen(_isActive: boolean, { title, artworkUrl }: Record<string, string | undefined>) {
    if (!isIos && !/^(https?|file):/.test(artworkUrl ?? 'file:')) throw new Error('MalformedURLException');
    sound.onLockScreen = title;
  }
  clearLockScreenControls() {
    sound.onLockScreen = undefined;
  }
  remove() {}
}

class VideoPlayer extends Player {
  status = 'idle';
  muted = false;
  timeUpdateEventInterval = 0;
  private source: Source | null = null;

  constructor(source: Source | null) {
    super();
    if (source) this.open(source);
  }
  private open(source: Source) {
    this.source = source;
    this.status = 'loading';
    void this.load(source);
  }
  protected tell(what: string) {
    const { currentTime, duration, playing, source } = this;
    if (what === 'loaded') {
      this.status = 'readyToPlay';
      this.emit('sourceLoad', { duration, videoSource: source });
      this.emit('statusChange', { status: this.status });
    } else if (what === 'moved') {
      // The interval only switches these events on: above 0 they come with each move, whatever its
      // length.
      if (this.timeUpdateEventInterval > 0) this.emit('timeUpdate', { currentTime });
    } else {
      if (what === 'ended') this.emit('playToEnd');
      this.emit('playingChange', { isPlaying: playing });
    }
  }
  override play() {
    // On an iPhone all sounds of an app share one session, which either records or plays.
    camera.isDeaf = isIos;
    super.play();
  }
  /**
   * Unlike sound, a film stays paused at the return.
   */
  followApp(isLeft: boolean) {
    if (isLeft && this.status === 'readyToPlay') this.pause();
  }
  async replaceAsync(source: Source) {
    this.open(source);
  }
  async generateThumbnailsAsync(times: readonly number[], { maxWidth }: { readonly maxWidth: number }) {
    if (!Number.isInteger(maxWidth)) throw new Error(`${maxWidth} pixels`);
    // Android takes the address for a path here.
    if (!isIos && this.source?.uri.startsWith('file://')) accessSync(this.source.uri.slice(7));
    return this.status === 'readyToPlay' ? times.map(() => new Picture(maxWidth, maxWidth)) : [];
  }
}

export const PLAYER_MODULES = {
  ExpoAudio: {
    AudioPlayer,
    AudioRecorder: class {},
    async setAudioModeAsync(mode: Readonly<Record<string, boolean | undefined>>) {
      // Set before the refusal, so it changes even during a call, while `ignoresSilentSwitch`
      // keeps its value.
      sound.playsInBackground = mode.shouldPlayInBackground;
      if (isIos && sound.isInCall) throw new Error('The session is in use by another app');
      sound.ignoresSilentSwitch = mode.playsInSilentMode;
    },
  },
  ExpoVideo: { VideoPlayer },
};
