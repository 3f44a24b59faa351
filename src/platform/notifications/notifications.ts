import * as Notifications from 'expo-notifications';
import { correctDismissals } from '../permissions/dismissedDialogs';
import type {
  LocalNotification,
  NotificationChannel,
  NotificationPermission,
  NotificationTap,
} from './notificationsTypes';

export const { getPermission, requestPermission } = correctDismissals<NotificationPermission>(
  'android.permission.POST_NOTIFICATIONS',
  {
    get: () => Notifications.getPermissionsAsync(),
    request: () => Notifications.requestPermissionsAsync(),
  },
);

/** Makes the channel, or gives the one of this id its new name. */
export async function setChannel({ id, name, vibrationMs }: NotificationChannel): Promise<void> {
  await Notifications.setNotificationChannelAsync(id, {
    name,
    importance: Notifications.AndroidImportance.DEFAULT,
    sound: null,
    enableVibrate: true,
    vibrationPattern: vibrationMs,
  });
}

export async function notify(notification: LocalNotification): Promise<void> {
  const { title, body, channelId, afterSeconds } = notification;
  await Notifications.scheduleNotificationAsync({
    content: { title, body, sound: false },
    trigger:
      afterSeconds === undefined
        ? { channelId }
        : {
            type: Notifications.SchedulableTriggerInputTypes.TIME_INTERVAL,
            seconds: afterSeconds,
            channelId,
          },
  });
}

/** From now on notifications also show while the app is open: quietly, as a banner and in the list. */
export function showWhileOpen(): void {
  Notifications.setNotificationHandler({
    handleNotification: async () => ({
      shouldShowBanner: true,
      shouldShowList: true,
      shouldPlaySound: false,
      shouldSetBadge: false,
    }),
  });
}

const tapOf = ({ notification }: Notifications.NotificationResponse): NotificationTap => ({
  id: notification.request.identifier,
  data: notification.request.content.data,
});

/** The press that opened the app, if one did. */
export async function getLaunchTap(): Promise<NotificationTap | null> {
  const response = await Notifications.getLastNotificationResponseAsync();
  return response && tapOf(response);
}

/** Returns the function that ends the subscription. */
export function subscribeTaps(listener: (tap: NotificationTap) => void): () => void {
  const subscription = Notifications.addNotificationResponseReceivedListener((response) =>
    listener(tapOf(response)),
  );
  return () => subscription.remove();
}

/** The address under which this phone receives pushes of the given push project. */
export async function getPushToken(projectId: string): Promise<string> {
  return (await Notifications.getExpoPushTokenAsync({ projectId })).data;
}

/** What is sent to the address that this phone had reaches nobody any more. Needs the network. */
export async function dropPushToken(): Promise<void> {
  await Notifications.unregisterForNotificationsAsync();
}
