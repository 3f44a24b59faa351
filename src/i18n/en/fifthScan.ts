/**
 * Words the reward of every fifth scan and the state of its stone. The interval is spelled out in
 * hintFirst but passed as every to a11yLit, so a different interval means editing the text as
 * well.
 */
export const fifthScan = {
  hintFirst: 'Every fifth scan is bright: double XP and a stone',
  chipBright: 'Bright scan: 2× XP',
  stoneGiven: 'Stone — in the pouch',
  stonePending: 'Stone comes later',
  stonePendingTrayFull: 'Stone waits for room',
  a11yLit: '{{lit}} of {{every}} lit',
  a11yNextBright: 'Next scan is bright',
  pouchPending: 'A stone is on its way',
};
