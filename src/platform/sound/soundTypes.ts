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
  /** Continues from where the sound was paused. */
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
