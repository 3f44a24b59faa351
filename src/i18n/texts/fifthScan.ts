import type { Russian } from '../russian';

export const en = {
  hintFirst: 'Every fifth scan is bright: double XP and a stone',
  chipBright: 'Bright scan: 2× XP',
  stoneGiven: 'Stone — in the pouch',
  stonePending: 'Stone comes later',
  stonePendingTrayFull: 'Stone waits for room',
  a11yLit: '{{lit}} of {{every}} lit',
  a11yNextBright: 'Next scan is bright',
  pouchPending: 'A stone is on its way',
};

export const ru: Russian<typeof en> = {
  hintFirst: 'Каждый пятый скан яркий: двойной опыт и камень',
  chipBright: 'Яркий скан: опыт ×2',
  stoneGiven: 'Камень уже в мешочке',
  stonePending: 'Камень придёт позже',
  stonePendingTrayFull: 'Камень ждёт места',
  a11yLit: 'Горит {{lit}} из {{every}}',
  a11yNextBright: 'Следующий скан яркий',
  pouchPending: 'Камень уже в пути',
};
