import { DEV_GIFT_CODE } from '../cases/giftOpenCases';
import { Walk } from '../samples';

const gifts = [
  'openBox',
  'openNewCell',
  'openGold',
  'openSample',
  'openBrighter',
  'openTomorrow',
  'openOwn',
  'openOwnOpened',
  'openTaken',
  'openOffline',
  'openLong',
].map((name) => `/gift/${DEV_GIFT_CODE}?giftCase=${name}`);

const boxes = [...gifts, '/trade-box/dev-trade'];

export default function BoxesRoute() {
  return <Walk through={boxes} />;
}
