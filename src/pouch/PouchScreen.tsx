import { useNavigation, useRouter } from 'expo-router';
import { useCallback, useEffect, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, FlatList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useScanCharge } from '@/api/stores/scanChargeStore';
import { doneCoach } from '@/coach/coachStore';
import type { PouchAnswer, PouchStack } from '@/contract/pouch';
import { useDeadDragDiag } from '@/foundation/touchDiag';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { Screen } from '@/foundation/ui/Screen';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { usePouch } from '@/study/pouchQuery';
import { pouchStatusText } from '@/study/pouchTexts';
import {
  firstReadyStack,
  type PouchStudyItem,
  pouchMainKey,
  pouchStudyItems,
  pouchStudyOn,
  pouchStudyOrder,
} from '@/study/studyOrder';
import { findBottomInset } from '@/tokens/dock';
import { radius, screenGutter } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { findScreen, study } from '@/tokens/screens';
import { PouchHead } from './PouchHead';
import { StudyFullRow } from './StudyFullRow';
import { StudyStackRow } from './StudyStackRow';
import { useFolding } from './useFolding';

/** What the player carries: stones to clean, and samples to study. */
export function PouchScreen() {
  const { t } = useTranslation();
  const s = useFontScale();
  const diag = useDeadDragDiag('pouch');
  const { data, status, isFetching, refetch } = usePouch();
  const pouch = data?.pouch ?? null;
  const failed = status === 'error' && !data;
  const ways = useWays();
  const full = useFolding();
  const pins = usePins(pouch?.samples);
  useMinuteRedraw(pouch);

  const studyOn = !pouch || pouchStudyOn(pouch);
  const samples = pouch ? (pouch.samples ?? []) : null;
  const items = useMemo(
    () => (studyOn && !failed ? pouchStudyItems(samples, full.isSeen, pins) : []),
    [studyOn, failed, samples, full.isSeen, pins],
  );

  const drawItem = ({ item }: { item: PouchStudyItem }) => {
    if (item.kind === 'skeleton') return <View style={[styles.slot, styles.skeleton]} />;
    if (item.kind === 'empty') {
      return (
        <Text
          style={[styles.empty, { minHeight: study.emptyLines * lineHeight.caption * s }]}
          numberOfLines={study.emptyLines}
        >
          {t('study.pouch.empty')}
        </Text>
      );
    }
    if (item.kind === 'fullRow') {
      return (
        <View style={styles.slot}>
          <StudyFullRow count={item.count} open={full.isOpen} onPress={full.toggle} />
        </View>
      );
    }
    const row = (
      <View style={styles.slot}>
        <StudyStackRow stack={item.stack} onOpenCard={ways.openCard} onStudy={ways.study} />
      </View>
    );
    if (item.kind === 'stack' || !full.progress) return row;
    const height = full.progress.interpolate({ inputRange: [0, 1], outputRange: [0, slotHeight] });
    return <Animated.View style={[styles.folding, { height }]}>{row}</Animated.View>;
  };

  return (
    <Screen title={t('home.tray.title')}>
      <FlatList
        {...diag}
        data={items}
        renderItem={drawItem}
        keyExtractor={({ key }) => key}
        initialNumToRender={8}
        windowSize={7}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.list}
        ListHeaderComponent={
          <PouchHead
            pouch={pouch}
            status={usePouchStatus(pouch, failed)}
            studyOn={studyOn}
            onOpenStone={ways.openStone}
          />
        }
      />
      <PouchFooter
        pouch={pouch}
        failed={failed}
        reading={isFetching}
        ways={ways}
        onRetry={() => void refetch()}
      />
    </Screen>
  );
}

type Ways = ReturnType<typeof useWays>;

/** Where the pouch leads. */
function useWays() {
  const router = useRouter();
  const navigation = useNavigation();
  return useMemo(
    () => ({
      openStone: (id: string) => {
        doneCoach('stone');
        router.push({ pathname: '/stone/[id]', params: { id } });
      },
      openCard: (id: string) => router.push({ pathname: '/card/[id]', params: { id } }),
      study: (cardId: string) => router.push({ pathname: '/study/[cardId]', params: { cardId } }),
      toMap: () => router.dismissTo('/'),
      toShelf: () => {
        const { routes = [], index = 0 } = navigation.getState() ?? {};
        if (routes[index - 1]?.name === 'stones') router.back();
        else router.push('/stones');
      },
    }),
    [router, navigation],
  );
}

type FooterProps = {
  pouch: PouchAnswer | null;
  failed: boolean;
  reading: boolean;
  ways: Ways;
  onRetry: () => void;
};

function PouchFooter({ pouch, failed, reading, ways, onRetry }: FooterProps) {
  const { t } = useTranslation();
  const { bottom } = useSafeAreaInsets();
  const stone = pouch?.stones[0];
  const ready = firstReadyStack(pouch);
  const keys = {
    retry: <KeyButton label={t('home.tray.retry')} waiting={reading} onPress={onRetry} />,
    wait: <KeyButton label={t('home.stone.open')} waiting onPress={() => {}} />,
    openStone: stone && (
      <KeyButton label={t('home.stone.open')} onPress={() => ways.openStone(stone.id)} />
    ),
    study: ready && (
      <KeyButton
        label={t('study.pouch.openFirst', { name: ready.name })}
        onPress={() => ways.study(ready.cardId)}
      />
    ),
    toMap: <KeyButton label={t('home.tray.toMap')} icon="map" onPress={ways.toMap} />,
  };
  return (
    <View style={[styles.footer, { paddingBottom: findBottomInset(bottom) }]}>
      {keys[pouchMainKey(pouch, failed)]}
      <KeyButton
        variant="secondary"
        label={t('home.tray.toShelf')}
        icon="diamond-outline"
        onPress={ways.toShelf}
      />
    </View>
  );
}

function usePouchStatus(pouch: PouchAnswer | null, failed: boolean): string {
  const { t } = useTranslation();
  const charge = useScanCharge();
  if (failed) return t('home.tray.error');
  const pending = charge.status === 'on' && charge.stonePending;
  return pouch ? pouchStatusText(t, pouch, pending) : '';
}

/** Rows keep the places that they had when the screen was opened. */
function usePins(stacks: readonly PouchStack[] | undefined): readonly string[] | null {
  const [memory, setMemory] = useState<{ of?: typeof stacks; pins: string[] | null }>({
    pins: null,
  });
  if (!stacks || stacks === memory.of) return memory.pins;
  const pins = pouchStudyOrder(stacks, memory.pins);
  setMemory({ of: stacks, pins });
  return pins;
}

const minuteMs = 60_000;

/** Keeps the time until the next stone true. */
function useMinuteRedraw(pouch: PouchAnswer | null): void {
  const [, setMinute] = useState(0);
  const redraw = useCallback(() => setMinute((minute) => minute + 1), []);
  const tells = pouch !== null && !pouch.full && pouch.count > 0;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each pouch begins a minute of its own
  useEffect(() => {
    if (!tells) return;
    const timer = setInterval(redraw, minuteMs);
    return () => clearInterval(timer);
  }, [tells, pouch, redraw]);
}

const slotHeight = study.row.height + study.row.gap;

const styles = StyleSheet.create({
  list: { paddingHorizontal: screenGutter, paddingBottom: findScreen.minFooterGap },
  slot: { height: study.row.height, marginBottom: study.row.gap },
  skeleton: { borderRadius: radius.md, backgroundColor: colors.surfaceMuted },
  folding: { overflow: 'hidden' },
  empty: { ...type.caption, color: colors.textMuted },
  footer: {
    paddingHorizontal: findScreen.gutter,
    paddingTop: findScreen.minFooterGap,
    gap: findScreen.keysGap,
  },
});
