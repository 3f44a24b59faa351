export type NotificationPermission = {
  granted: boolean;
  /** False when only the system settings can still change the answer. */
  canAskAgain: boolean;
};

/** A silent channel of ordinary importance that shakes the phone. */
export type NotificationChannel = {
  id: string;
  /** Shown to the player in the system settings. */
  name: string;
  /** Pauses and pulses by turns, in milliseconds, beginning with a pause. */
  vibrationMs: number[];
};

export type LocalNotification = {
  title: string;
  body: string;
  channelId: string;
  /** Left out: at once. */
  afterSeconds?: number;
};

/** The player pressed a notification. `id` is the same when one press is reported twice. */
export type NotificationTap = { id: string; data: unknown };
