import { Asset } from 'expo-asset';
import { logPhoneEvent, phoneState } from '../phone/phoneState.web';
import type { Sound, SoundPlayer } from './sound';

/** Each file is resampled once, when it is decoded. Resampling during playback sounds worse. */
const sampleRate = 48_000;

/** Null until the player has touched the page: browsers allow no sound before. */
let speaker: AudioContext | null = null;

function openSpeaker(): AudioContext | null {
  if (!speaker && navigator.userActivation?.hasBeenActive !== false) {
    speaker = new AudioContext({ sampleRate });
  }
  if (speaker?.state === 'suspended' && !phoneState.get().away) speaker.resume().catch(() => {});
  return speaker;
}

/** Loads one file at a time, so that sounds do not delay the map's requests. */
let queue: Promise<unknown> = Promise.resolve();

function load(file: number): Promise<AudioBuffer> {
  const loaded = queue.then(async () => {
    const answer = await fetch(Asset.fromModule(file).uri, { priority: 'low' });
    // An offline context can decode before the first touch.
    return new OfflineAudioContext(1, 1, sampleRate).decodeAudioData(await answer.arrayBuffer());
  });
  queue = loaded.catch(() => {});
  return loaded;
}

export const sound: Sound = {
  setUp: () => {
    phoneState.subscribe(() => {
      if (phoneState.get().away) speaker?.suspend().catch(() => {});
      else if (speaker?.state === 'suspended') speaker.resume().catch(() => {});
    });
  },
  createPlayer: (file, { name, volume, loop }): SoundPlayer => {
    let level = volume;
    let buffer: AudioBuffer | null = null;
    let playing: { source: AudioBufferSourceNode; gain: GainNode; startedAt: number } | null = null;
    /** Position in seconds at which the sound was paused. */
    let position = 0;
    load(file).then(
      (loaded) => {
        buffer = loaded;
      },
      () => {},
    );

    const stop = () => {
      if (!playing || !speaker) return;
      position += speaker.currentTime - playing.startedAt;
      playing.source.onended = null;
      // Fade out within a few milliseconds: an abrupt stop would click.
      playing.gain.gain.setTargetAtTime(0, speaker.currentTime, 0.004);
      playing.source.stop(speaker.currentTime + 0.03);
      playing = null;
    };
    const start = () => {
      // A loop continues when the player returns, a short sound would be too late.
      if (phoneState.get().away && !loop) return;
      logPhoneEvent('sounds', { name, volume: level, loop });
      const context = openSpeaker();
      if (!context || !buffer) return;
      const source = new AudioBufferSourceNode(context, { buffer, loop });
      const gain = new GainNode(context, { gain: level });
      source.connect(gain).connect(context.destination);
      source.onended = () => {
        playing = null;
        position = 0;
      };
      source.start(0, loop ? position % buffer.duration : Math.min(position, buffer.duration));
      playing = { source, gain, startedAt: context.currentTime };
    };
    return {
      restart: () => {
        stop();
        position = 0;
        start();
      },
      resume: () => {
        if (!playing) start();
      },
      pause: stop,
      setVolume: (next) => {
        level = next;
        playing?.gain.gain.setTargetAtTime(next, speaker?.currentTime ?? 0, 0.015);
      },
    };
  },
};
