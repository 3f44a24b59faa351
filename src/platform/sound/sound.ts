import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import type { Sound } from './soundTypes';

export const sound: Sound = {
  setUp: () => {
    setAudioModeAsync({
      playsInSilentMode: false,
      interruptionMode: 'duckOthers',
      shouldPlayInBackground: false,
      allowsRecording: false,
      shouldRouteThroughEarpiece: false,
    }).catch(() => {});
  },
  createPlayer: (file, { volume, loop }) => {
    const player = createAudioPlayer(file);
    player.volume = volume;
    player.loop = loop;
    return {
      restart: () => {
        player.seekTo(0).catch(() => {});
        player.play();
      },
      resume: () => player.play(),
      pause: () => player.pause(),
      setVolume: (level) => {
        player.volume = level;
      },
    };
  },
};
