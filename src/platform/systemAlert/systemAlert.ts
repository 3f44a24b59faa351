import { Alert } from 'react-native';
import { queueAlerts } from './queueAlerts';

type SystemAlertKey = { text: string; onPress?: () => void; cancel?: boolean };

/** Shows a system dialog, with an OK button if none are given. Resolves when it has closed. */
export type SystemAlert = (
  title: string,
  message: string,
  keys?: SystemAlertKey[],
) => Promise<void>;

export const systemAlert = queueAlerts(([title, message, keys = [{ text: 'OK' }]], gone) =>
  Alert.alert(
    title,
    message,
    keys.map(({ text, onPress, cancel }) => ({
      text,
      onPress: () => {
        gone();
        onPress?.();
      },
      style: cancel ? 'cancel' : 'default',
    })),
    { onDismiss: gone },
  ),
);
