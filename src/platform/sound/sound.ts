import { requireNativeModule } from 'expo';
import { Asset } from 'expo-asset';
import type { Sound } from './soundTypes';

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
