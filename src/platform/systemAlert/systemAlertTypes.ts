type SystemAlertKey = { text: string; onPress?: () => void; cancel?: boolean };

/** A dialog of the phone itself. Without keys it has the phone's own single key to close it. */
export type SystemAlert = (title: string, message: string, keys?: SystemAlertKey[]) => void;
