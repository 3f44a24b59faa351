export const lowTideOffer = {
  title: 'Remind you about low tide?',
  body: 'Low tide is a reason to scan the shore again. A message comes when it starts nearby: once a day at most, never at night. You can turn it off in your profile.',
  accept: 'Remind me',
  notNow: 'Not now',
};
