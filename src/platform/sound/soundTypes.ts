type SoundOptions = {
  /** The file's name without its ending. */
  name: string;
  /** 0 to 1. */
  volume: number;
  /** Repeats without a gap until it is paused. */
  loop: boolean;
};

/** One short sound, loaded when it is created and kept for the whole run. Every call may throw. */
export type SoundPlayer = {
  /** Plays from the start, also when the sound is still playing. */
  restart(): void;
  /** Plays on from where the sound stood. */
  resume(): void;
  pause(): void;
  setVolume(volume: number): void;
};

export type Sound = {
  /**
   * Called once, before the first player: silent when the phone is, other apps' sound lowered and
   * not stopped, nothing in the background, no recording.
   */
  setUp(): void;
  /** `file` is what `require` gives for an asset. Throws when the phone cannot play sounds. */
  createPlayer(file: number, options: SoundOptions): SoundPlayer;
};
