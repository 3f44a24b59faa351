import type { Russian } from '../russian';

export const en = {
  channelName: 'Walk invitations',
  profile: {
    label: 'Invite me for a walk',
    hint: 'A reminder at the hour you choose. One message a day.',
    hour: 'At what time',
    hourValue: '{{hour}}:00',
    hourUnknown: '…',
    hourPickerTitle: 'What time to invite',
    hourPickerHint: 'Any hour from 8 to 21. Nothing at night.',
  },
};

export const ru: Russian<typeof en> = {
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
