export type NotificationPermission = {
  granted: boolean;
  /** False when only the system settings can still change the answer. */
  canAskAgain: boolean;
};
