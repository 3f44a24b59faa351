import { type AudioPlayer, createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import type { Sound } from './soundTypes';

/** Android holds the whole app up while it makes a player: a pause between two lets it draw. */
const pauseMs = 50;
/** Nobody follows where a sound stands, and each player would keep a clock for it. */
const updateInterval = 24 * 60 * 60 * 1000;

const waiting: (() => void)[] = [];

function makeNext(): void {
  try {
    waiting.shift()?.();
  } catch {
    // The sound's first use fails, too, and tells its caller.
  }
  if (waiting.length > 0) setTimeout(makeNext, pauseMs);
}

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
    let made: AudioPlayer | undefined;
    const player = () => {
      if (made) return made;
      made = createAudioPlayer(file, { updateInterval });
      made.volume = volume;
      made.loop = loop;
      return made;
    };
    if (waiting.push(player) === 1) setTimeout(makeNext, pauseMs);
    return {
      restart: () => {
        player()
          .seekTo(0)
          .catch(() => {});
        player().play();
      },
      resume: () => player().play(),
      pause: () => made?.pause(),
      setVolume: (level) => {
        player().volume = level;
      },
    };
  },
};
