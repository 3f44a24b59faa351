import * as Notifications from 'expo-notifications';
import { correctDismissals } from '../permissions/dismissedDialogs';

export type NotificationPermission = {
  granted: boolean;
  /** False if the player can change this only in the system settings. */
  canAskAgain: boolean;
};

/** A channel of default importance that vibrates without sound. */
export type NotificationChannel = {
  id: string;
  /** Shown to the player in the system settings. */
  name: string;
  /** Alternating pauses and vibrations in milliseconds, starting with a pause. */
  vibrationMs: number[];
};

export type LocalNotification = {
  title: string;
  body: string;
  channelId: string;
  /** Without it, the notification is shown immediately. */
  afterSeconds?: number;
};

/** The player pressed a notification. If one press is reported twice, both have the same `id`. */
export type NotificationTap = { id: string; data: unknown };

export const { getPermission, requestPermission } = correctDismissals<NotificationPermission>(
  'android.permission.POST_NOTIFICATIONS',
  {
    get: () => Notifications.getPermissionsAsync(),
    request: () => Notifications.requestPermissionsAsync(),
  },
);

/** Creates the channel, or renames the existing one with this id. */
export async function setChannel({ id, name, vibrationMs }: NotificationChannel): Promise<void> {
  await Notifications.setNotificationChannelAsync(id, {
    name,
    importance: Notifications.AndroidImportance.DEFAULT,
    sound: null,
    enableVibrate: true,
    vibrationPattern: vibrationMs,
  });
}

/**
 * Without a pattern of its own, a notification without sound does not vibrate either. From Android 8
 * on, the channel's pattern applies instead.
 */
const vibrate = [0, 180];

export async function notify(notification: LocalNotification): Promise<void> {
  const { title, body, channelId, afterSeconds } = notification;
  await Notifications.scheduleNotificationAsync({
    content: { title, body, sound: false, vibrate },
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

/** Shows notifications also while the app is open: without sound, as a banner and in the list. */
export function showWhileOpen(): void {
  Notifications.setNotificationHandler({
    handleNotification: async ({ request }) => ({
      shouldShowBanner: true,
      shouldShowList: true,
      // False also suppresses the vibration. The app's own notifications vibrate and have no sound,
      // messages from the server have one.
      shouldPlaySound: request.content.sound === null,
      shouldSetBadge: false,
    }),
  });
}

/**
 * If the server sends a tag, so that a message replaces the previous one, Expo uses the tag as the
 * identifier of both. Only their dates differ.
 */
const tapOf = ({ notification }: Notifications.NotificationResponse): NotificationTap => ({
  id: `${notification.request.identifier} ${notification.date}`,
  data: notification.request.content.data,
});

/** The notification press that opened the app, or null. */
export async function getLaunchTap(): Promise<NotificationTap | null> {
  const response = await Notifications.getLastNotificationResponseAsync();
  return response && tapOf(response);
}

/** Returns the unsubscribe function. */
export function subscribeTaps(listener: (tap: NotificationTap) => void): () => void {
  const subscription = Notifications.addNotificationResponseReceivedListener((response) =>
    listener(tapOf(response)),
  );
  return () => subscription.remove();
}

/** This device's push token for the given project. */
export async function getPushToken(projectId: string): Promise<string> {
  return (await Notifications.getExpoPushTokenAsync({ projectId })).data;
}

/**
 * Invalidates this device's push token, so that notifications sent to it no longer arrive. Needs
 * the network.
 */
export async function dropPushToken(): Promise<void> {
  await Notifications.unregisterForNotificationsAsync();
}
