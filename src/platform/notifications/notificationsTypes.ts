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
