import { useLocalSearchParams } from 'expo-router';
import { useWalkedCases } from '../samples';
import { PouchCase, type PouchCaseNames } from '../showcases/pouchCases';

const walked = [
  'pouchCase=both',
  'pouchCase=empty',
  'giftCase=shelfBoth',
  'giftCase=sheetMany',
  'giftCase=sheetDots',
  'giftCase=sheetLimit5',
  'giftCase=sheetError',
  'giftCase=pendingMixed',
  'tradeCase=sheetForTrade',
  'tradeCase=shelfMixed',
  'tradeCase=shelfEmpty',
  'tradeCase=pouchIntro',
].map((name) => `/pouch?${name}`);

export default function PouchRoute() {
  useWalkedCases(walked);
  const { giftCase, tradeCase, pouchCase, chargeCase } = useLocalSearchParams<PouchCaseNames>();
  const name = giftCase ?? tradeCase ?? pouchCase ?? chargeCase;
  return name && <PouchCase key={name} {...{ giftCase, tradeCase, pouchCase, chargeCase }} />;
}
