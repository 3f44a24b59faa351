import { Alert } from 'react-native';
import { inARow } from './inARow';

export const systemAlert = inARow(([title, message, keys = [{ text: 'OK' }]], gone) =>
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
