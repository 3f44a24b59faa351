import { useLocalSearchParams } from 'expo-router';
import { useWalkedCases } from '../samples';
import { PouchCase } from '../showcases/pouchCases';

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
  const { giftCase, tradeCase, ...others } = useLocalSearchParams<Record<string, string>>();
  const name = giftCase ?? tradeCase ?? others.pouchCase ?? others.chargeCase;
  return name && <PouchCase key={name} giftCase={giftCase} tradeCase={tradeCase} />;
}
