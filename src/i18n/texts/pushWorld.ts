import type { Russian } from '../russian';

export const en = {
  channelName: 'Points that woke up',
};

export const ru: Russian<typeof en> = {
  channelName: 'Проснувшиеся точки',
};
