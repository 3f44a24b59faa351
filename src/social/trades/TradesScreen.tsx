import { router } from 'expo-router';
import { useCallback, useEffect, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { fetchGiftFigures } from '@/collection/album/GiftGenusFigure';
import type { TradePair } from '@/contract/trades';
import { useAnnouncement } from '@/foundation/announce';
import { stackedRows } from '@/foundation/rowWindow';
import { DismissToMap } from '@/foundation/ui/DismissTo';
import { FitText } from '@/foundation/ui/FitText';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { Icon } from '@/foundation/ui/Icon';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { LongList } from '@/foundation/ui/LongList';
import { Screen } from '@/foundation/ui/Screen';
import { ScreenFooter } from '@/foundation/ui/ScreenFooter';
import { Status } from '@/foundation/ui/Status';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { screenGutter, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { sheets, trades } from '@/tokens/screens';
import { TradeShelfSheet } from '../giving/SetAsideSheet';
import { requestTradeSignIn } from '../signInActions';
import { useLeavingRows } from '../useLeavingRows';
import { usePlayerSheet } from '../useSheetTask';
import {
  mergePairRows,
  pairKey,
  TradePairRow,
  TradePairSkeleton,
  tradePairRowHeight,
} from './TradePairRow';
import { TradeSheet } from './TradeSheet';
import type { TradesScreenState } from './tradeFailure';
import { markTradeIntroShown } from './tradeIntroStore';
import { useTradesScreen } from './tradesScreenQuery';
import { mainKeyOf, stateBlock } from './tradesWords';

const { screen } = trades;
const noPairs: TradePair[] = [];
const fetchFigures = (pairs: readonly TradePair[]) =>
  fetchGiftFigures(pairs.flatMap(({ mine, theirs }) => [mine.genus, theirs.genus]));

export function TradesScreen() {
  const { t } = useTranslation();
  const { state, refetch, isRetrying } = useTradesScreen();
  useEffect(markTradeIntroShown, []);
  const { sheet, open, close } = usePlayerSheet<Opened>();
  const openPair = useCallback((pair: TradePair) => open({ pair }), [open]);
  const fallback = t('trades.mark.nameFallback');
  if (state.phase === 'disabled') return <DismissToMap />;
  return (
    <Screen title={t('trades.screen.title')}>
      <Bar state={state} onShelf={() => open({ shelf: state.myShelf })} />
      <Body state={state} fallback={fallback} onOpen={openPair} />
      <Foot state={state} isRetrying={isRetrying} onRetry={() => void refetch()} />
      <TradeSheet pair={sheet?.pair ?? null} onClose={close} />
      <TradeShelfSheet target={sheet?.shelf ? wholeShelf(sheet.shelf) : null} onClose={close} />
    </Screen>
  );
}

const wholeShelf = (onShelf: number) => ({
  cardId: null,
  cardKey: null,
  name: null,
  onShelf,
  waiting: 0,
});

type Opened = { pair: TradePair; shelf?: undefined } | { shelf: number; pair?: undefined };

/** The number of trades left today, and the player's own shelf. */
function Bar({ state, onShelf }: { state: TradesScreenState; onShelf: () => void }) {
  const { t } = useTranslation();
  const { phase, myShelf } = state;
  const isLimit = phase === 'limit';
  const left = phase === 'pairs' ? state.leftToday : null;
  const limit = isLimit ? t('trades.screen.state.limit') : '';
  const text = left === null ? limit : t('trades.screen.left', { count: left });
  useAnnouncement(text || null);
  const hasShelf = myShelf > 0 && phase !== 'guest';
  if (text === '' && !hasShelf) return null;
  return (
    <View style={styles.bar}>
      <View style={styles.headSlot}>
        <FitWrapText style={[styles.head, isLimit && styles.strong]} lines={screen.headLines}>
          {text}
        </FitWrapText>
      </View>
      {hasShelf && (
        <KeyButton
          variant="secondary"
          label={t('trades.sheet.shelf', { name: String(myShelf) })}
          style={styles.shelfKey}
          onPress={onShelf}
        />
      )}
    </View>
  );
}

type BodyProps = {
  state: TradesScreenState;
  fallback: string;
  onOpen: (pair: TradePair) => void;
};

function Body({ state, fallback, onOpen }: BodyProps) {
  const { t } = useTranslation();
  const s = useFontScale();
  const listed = state.phase === 'pairs' || state.phase === 'limit' ? state : null;
  const { shown, leaving, drop } = useLeavingRows(listed?.pairs ?? noPairs, pairKey, mergePairRows);
  const height = tradePairRowHeight(s);
  const dim = state.phase === 'limit';
  const places = useMemo(
    () =>
      stackedRows(
        shown.map(() => height),
        trades.pair.rowGap,
      ),
    [shown, height],
  );
  const drawRow = useCallback(
    (pair: TradePair) => (
      <TradePairRow
        pair={pair}
        partnerFallback={fallback}
        s={s}
        dim={dim}
        leaving={leaving.has(pair.partnerSampleId)}
        onOpen={onOpen}
        onGone={drop}
      />
    ),
    [fallback, s, dim, leaving, onOpen, drop],
  );

  if (shown.length > 0) {
    return (
      <LongList
        items={shown}
        keyOf={pairKey}
        places={places}
        drawRow={drawRow}
        first={6}
        onNear={fetchFigures}
        contentContainerStyle={styles.list}
        foot={listed && listed.more > 0 && <More count={listed.more} />}
      />
    );
  }
  if (state.phase === 'loading') {
    return (
      <Status kind="loading" text={t('trades.screen.title')} style={styles.list}>
        {Array.from({ length: screen.skeletonRows }, (_, place) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: placeholders never move
          <TradePairSkeleton key={place} s={s} />
        ))}
      </Status>
    );
  }
  return <Nothing state={state} />;
}

const More = ({ count }: { count: number }) => {
  const { t } = useTranslation();
  return (
    <View style={styles.more}>
      <Text style={styles.quiet} numberOfLines={1}>
        {t('trades.screen.more', { count })}
      </Text>
      <Icon name="chevron-down" size={sheets.icon.more} color={colors.textMuted} />
    </View>
  );
};

/** Explains why there is nothing to trade. */
function Nothing({ state }: { state: TradesScreenState }) {
  const { t } = useTranslation();
  const block = stateBlock(t, state);
  if (!block) return <View style={styles.nothing} />;
  return (
    <Status key={block.text} kind="empty" text={block.text}>
      <Icon name={block.icon} size={screen.stateIcon} color={colors.textMuted} />
    </Status>
  );
}

type FootProps = { state: TradesScreenState; isRetrying: boolean; onRetry: () => void };

function Foot({ state, isRetrying, onRetry }: FootProps) {
  const { t } = useTranslation();
  const { onShelves } = state;
  // "Retry" stays in its place, or a second press would leave the screen.
  const { action, label, icon, variant } = mainKeyOf(isRetrying ? { phase: 'error' } : state);
  const actions = {
    pick: () => router.navigate({ pathname: '/pouch', params: { for: 'trade' } }),
    signIn: () => requestTradeSignIn(),
    retry: onRetry,
    toMap: () => router.dismissTo('/'),
  };
  return (
    <ScreenFooter style={styles.foot}>
      <FitText style={styles.quiet} slotStyle={{ height: lineHeight.caption * useFontScale() }}>
        {onShelves === null ? '' : t('trades.screen.onShelves', { count: onShelves })}
      </FitText>
      <KeyButton
        label={t(label)}
        icon={icon}
        variant={variant}
        waiting={isRetrying}
        onPress={actions[action]}
      />
    </ScreenFooter>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.md,
    marginTop: screen.headGap,
    paddingHorizontal: screenGutter,
  },
  headSlot: { flex: 1 },
  head: { ...type.caption, color: colors.textMuted },
  strong: { color: colors.text },
  shelfKey: { minWidth: trades.sheet.sideKeyWidth },
  list: {
    gap: trades.pair.rowGap,
    paddingHorizontal: screenGutter,
    paddingTop: screen.headGap,
    paddingBottom: space.lg,
  },
  more: { flexDirection: 'row', justifyContent: 'center', gap: space.xs, paddingTop: space.sm },
  quiet: { ...type.caption, color: colors.textMuted, textAlign: 'center' },
  nothing: { flex: 1 },
  foot: { paddingHorizontal: screenGutter, paddingTop: screen.footGap, gap: screen.footGap },
});
