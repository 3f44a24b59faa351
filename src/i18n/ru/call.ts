/**
 * Russian texts for the daily invitation to a walk. The hours 8 to 21 are written into the hint,
 * so they must change together with the picker's range.
 */
export const call = {
  channelName: 'Приглашения на прогулку',
  profile: {
    label: 'Звать меня на прогулку',
    hint: 'Напомним в выбранный час. Одно сообщение в день.',
    hour: 'Во сколько',
    hourValue: '{{hour}}:00',
    hourUnknown: '…',
    hourPickerTitle: 'Во сколько звать',
    hourPickerHint: 'Любой час с 8 до 21. Ночью не побеспокоим.',
  },
};
