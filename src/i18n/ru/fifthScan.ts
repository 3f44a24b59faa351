/**
 * Russian texts for the bright fifth scan and its stone. `hintFirst` spells out «пятый» while
 * `a11yLit` takes the number as `every`, so a new interval touches both.
 */
export const fifthScan = {
  hintFirst: 'Каждый пятый скан яркий: двойной опыт и камень',
  chipBright: 'Яркий скан: опыт ×2',
  stoneGiven: 'Камень уже в мешочке',
  stonePending: 'Камень придёт позже',
  stonePendingTrayFull: 'Камень ждёт места',
  a11yLit: 'Горит {{lit}} из {{every}}',
  a11yNextBright: 'Следующий скан яркий',
  pouchPending: 'Камень уже в пути',
};
