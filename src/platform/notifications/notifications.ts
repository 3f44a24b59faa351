import * as Notifications from 'expo-notifications';
import type { NotificationPermission } from './notificationsTypes';

/** Reads the answer without asking. */
export async function getPermission(): Promise<NotificationPermission> {
  const { granted, canAskAgain } = await Notifications.getPermissionsAsync();
  return { granted, canAskAgain };
}

/** Asks the player, when the phone still allows asking. */
export async function requestPermission(): Promise<NotificationPermission> {
  const { granted, canAskAgain } = await Notifications.requestPermissionsAsync();
  return { granted, canAskAgain };
}
