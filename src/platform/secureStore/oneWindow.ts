/** Called when another window has changed a text without changing whose it is. */
export type OneWindow = {
  /** Equal for two texts of the same player. */
  playerOf: (text: string) => string;
  onRenewal: (key: string, text: string) => void;
};

/** A phone runs the app once. Its browser twin tells what this is for. */
export const keepToOneWindow = (_keys: readonly string[], _window: OneWindow): void => {};
