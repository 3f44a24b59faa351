import { router } from 'expo-router';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PouchAnswer } from '@/contract/pouch';
import { TradeIntroCard, TradePouchBlock } from '@/social/trades/TradePouchBlock';
import { markTradeIntroShown, tradeIntroShown } from '@/social/trades/tradeIntroStore';
import { trades } from '@/tokens/screens';

const openTrades = () => router.navigate('/trades');

/** Opens the trades, and introduces them once. Empty while there is nothing to trade. */
export function PouchTrades({ pouch }: { pouch: PouchAnswer | null }) {
  const trade = pouch?.trade;
  const [introduces, setIntroduces] = useState<boolean | null>(null);
  // Decided once per visit, when the pouch has loaded.
  if (introduces === null && pouch) setIntroduces(trade !== undefined && !tradeIntroShown());
  useEffect(() => {
    if (introduces) markTradeIntroShown();
  }, [introduces]);
  if (!trade) return null;
  return (
    <View style={styles.place}>
      {introduces && (
        <TradeIntroCard
          onLook={() => {
            setIntroduces(false);
            openTrades();
          }}
          onGone={() => setIntroduces(false)}
        />
      )}
      <TradePouchBlock
        pairs={trade.pairs}
        onPress={() => {
          markTradeIntroShown();
          setIntroduces(false);
          openTrades();
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ place: { marginTop: trades.pouch.blockGap } });
