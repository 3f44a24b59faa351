import {
  addNotificationResponseReceivedListener,
  type Notification,
  type NotificationHandler,
  type NotificationResponse,
  scheduleNotificationAsync,
  setNotificationHandler,
} from 'expo-notifications';
import { notify, showWhileOpen, subscribeTaps } from './notifications';

jest.mock('expo-notifications', () => ({
  addNotificationResponseReceivedListener: jest.fn(),
  scheduleNotificationAsync: jest.fn(),
  setNotificationHandler: jest.fn(),
}));

test('while the app is open, its own notifications vibrate, and no message has a sound', async () => {
  await notify({ title: 'A point is near', body: '', channelId: 'proximity' });
  showWhileOpen();
  const content = jest.mocked(scheduleNotificationAsync).mock.lastCall?.[0].content;
  const handler = jest.mocked(setNotificationHandler).mock.lastCall?.[0] as NotificationHandler;
  const mayAlert = async (sound: 'default' | null) => {
    const notification = { request: { content: { sound } } } as Notification;
    return (await handler.handleNotification(notification)).shouldPlaySound;
  };
  // Without both, `ExpoNotificationBuilder.kt` makes a notification without sound silent.
  expect(content?.vibrate).toHaveLength(2);
  expect(await mayAlert(null)).toBe(true);
  // Every message from the server, unless it names a sound of its own.
  expect(await mayAlert('default')).toBe(false);
});

test('presses on two messages with the same tag have different ids', () => {
  const ids: string[] = [];
  subscribeTaps(({ id }) => ids.push(id));
  const [hear] = jest.mocked(addNotificationResponseReceivedListener).mock.lastCall ?? [];
  for (const date of [1000, 1000, 2000]) {
    const request = { identifier: 'walk call', content: { data: {} } };
    hear?.({ notification: { date, request } } as NotificationResponse);
  }
  expect(ids[1]).toBe(ids[0]);
  expect(ids[2]).not.toBe(ids[0]);
});
