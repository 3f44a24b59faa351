import { Alert } from 'react-native';
import { queueAlerts } from './queueAlerts';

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
