export const pushWorld = {
  channelName: 'Points that woke up',
};
