import { Alert } from 'react-native';
import { queueAlerts } from './queueAlerts';

type SystemAlertKey = {
  text: string;
  onPress?: () => void;
  /** Also counts as pressed if Android closes the dialog, as when the font size changes. */
  cancel?: boolean;
};

/** Shows a system dialog, with an OK button if none are given. Resolves when it has closed. */
export type SystemAlert = (
  title: string,
  message: string,
  keys?: SystemAlertKey[],
) => Promise<void>;

export const systemAlert = queueAlerts(([title, message, keys = [{ text: 'OK' }]], gone) => {
  const closeWith = (key?: SystemAlertKey) => () => {
    gone();
    key?.onPress?.();
  };
  Alert.alert(
    title,
    message,
    keys.map((key) => ({
      text: key.text,
      onPress: closeWith(key),
      style: key.cancel ? 'cancel' : 'default',
    })),
    { onDismiss: closeWith(keys.find(({ cancel }) => cancel)) },
  );
});
