/**
 * Supplies the texts for the daily walk reminder and its hour picker. hourValue appends ":00", so
 * hour must be a whole number: 8 reads "8:00", without a leading zero. The range 8 to 21 is
 * written into the picker hint and has to change together with the hours offered.
 */
export const call = {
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
