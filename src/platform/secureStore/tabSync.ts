/** How to react when another window has changed a stored session. */
export type TabSyncHandlers = {
  /** Returns the same value for two entries of the same player. */
  playerOf: (text: string) => string;
  /** Called when the entry has changed, but still belongs to the same player. */
  onRenewal: (key: string, text: string) => void;
};

/** Does nothing on a phone, which runs the app once. See the web version. */
export const reloadOnOtherTabChange = (
  _keys: readonly string[],
  _handlers: TabSyncHandlers,
): void => {};
