import { requireNativeModule } from 'expo';
import { Asset } from 'expo-asset';

type SoundOptions = {
  /** The file's name without its extension. */
  name: string;
  /** 0 to 1. */
  volume: number;
  /** Repeats without a gap until it is paused. */
  loop: boolean;
};

/** One short sound, loaded on creation and kept in memory. Every call may throw. */
export type SoundPlayer = {
  /** Plays from the start, even if the sound is still playing. */
  restart(): void;
  /** Continues a paused loop. Android's player starts it from the beginning. */
  resume(): void;
  pause(): void;
  setVolume(volume: number): void;
};

export type Sound = {
  /**
   * Call this once, before the first player is created. Sounds then respect silent mode, lower the
   * volume of other apps without stopping them, and stop in the background. Recording is disabled.
   */
  setUp(): void;
  /** `file` is the asset's id from `require`. Throws if the device cannot play sounds. */
  createPlayer(file: number, options: SoundOptions): SoundPlayer;
};

/**
 * The app's own native module around Android's `SoundPool`. It always behaves as `setUp` describes,
 * without being called.
 */
type ShortSounds = {
  load(id: number, file: string, volume: number, loops: boolean): void;
  restart(id: number): void;
  resume(id: number): void;
  stop(id: number): void;
  setVolume(id: number, volume: number): void;
};

let made = 0;

export const sound: Sound = {
  setUp: () => {},
  createPlayer: (file, { volume, loop }) => {
    const sounds = requireNativeModule<ShortSounds>('ShortSounds');
    made += 1;
    const id = made;
    Asset.fromModule(file)
      .downloadAsync()
      .then(({ localUri }) => localUri && sounds.load(id, localUri, volume, loop))
      .catch(() => {});
    return {
      restart: () => sounds.restart(id),
      resume: () => sounds.resume(id),
      pause: () => sounds.stop(id),
      setVolume: (level) => sounds.setVolume(id, level),
    };
  },
};
