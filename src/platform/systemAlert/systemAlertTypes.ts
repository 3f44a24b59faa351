type SystemAlertKey = { text: string; onPress?: () => void; cancel?: boolean };

/** Shows a system dialog, with an OK button if none are given. Resolves when it has closed. */
export type SystemAlert = (
  title: string,
  message: string,
  keys?: SystemAlertKey[],
) => Promise<void>;
