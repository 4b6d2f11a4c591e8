import { getDuration, getPosition, onRemoteEvent, pause, play, seekTo } from '@meridane/platform/audioTrack';

/** In seconds, whatever the remote control announces. */
const JUMP = 10;

let isListening = false;

/** Lets the lock screen, a headset or a car control the track that plays. */
export async function playbackService(): Promise<void> {
  if (isListening) {
    console.debug('Listeners have already been added. Do not add again.');
    return;
  }
  isListening = true;
  onRemoteEvent('remote-play', play);
  onRemoteEvent('remote-pause', pause);
  onRemoteEvent('remote-seek', ({ position }) => seekTo(position));
  onRemoteEvent('remote-jump-forward', () => seekTo(Math.min(getDuration(), getPosition() + JUMP)));
  onRemoteEvent('remote-jump-backward', () => seekTo(Math.max(0, getPosition() - JUMP)));
}
