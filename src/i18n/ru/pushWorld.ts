/**
 * The Russian name of the notification channel for points that have woken up.
 */
export const pushWorld = {
  channelName: 'Проснувшиеся точки',
};
