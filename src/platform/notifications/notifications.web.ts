import { askPermission } from '../phone/askPermission.web';
import { phoneState } from '../phone/phoneState.web';
import type { NotificationPermission } from './notificationsTypes';

export async function getPermission(): Promise<NotificationPermission> {
  const permission = phoneState.get().notificationPermission;
  return { granted: permission === 'granted', canAskAgain: permission !== 'blocked' };
}

export async function requestPermission(): Promise<NotificationPermission> {
  await askPermission('notificationPermission');
  return getPermission();
}
