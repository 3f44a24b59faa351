import { Alert } from 'react-native';
import type { SystemAlert } from './systemAlertTypes';

export const systemAlert: SystemAlert = (title, message, keys) =>
  Alert.alert(
    title,
    message,
    keys?.map(({ text, onPress, cancel }) => ({
      text,
      onPress,
      style: cancel ? 'cancel' : 'default',
    })),
  );
