type SystemAlertKey = { text: string; onPress?: () => void; cancel?: boolean };

/** A dialog of the phone itself. Without keys it has a single one to close it. Resolves once it is gone. */
export type SystemAlert = (
  title: string,
  message: string,
  keys?: SystemAlertKey[],
) => Promise<void>;
