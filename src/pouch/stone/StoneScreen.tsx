import { useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useGuestWallKnown } from '@/asks/guestWallStore';
import { enqueueBadgeUps } from '@/badges/badgeUpStore';
import type { StoneOpenAnswer, StoneResult } from '@/contract/pouch';
import { FindFooter } from '@/find/reveal/FindFooter';
import { useAnnouncement } from '@/foundation/announce';
import { hapticCelebrateSuccess } from '@/foundation/haptics';
import { soundUiTick } from '@/foundation/sounds';
import { useToastStore } from '@/foundation/toastStore';
import { Screen } from '@/foundation/ui/Screen';
import { useScreenBackKey } from '@/foundation/ui/useBackHandler';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { useTimeout } from '@/foundation/useTimeout';
import { useLang } from '@/i18n/localeStore';
import { StoneBeforeLines, StoneResultLines } from '@/study/StoneLines';
import { StoneRow } from '@/study/StoneRow';
import { insideOf, stoneLoudness, stoneNextText, stoneResultFace } from '@/study/stoneResult';
import { crustFill, stoneBeforeText, stonePaintRock } from '@/study/stoneRock';
import { stoneLinesHeight, stoneRevealEndMs, stoneSize } from '@/study/stoneSize';
import { dropStone } from '@/study/unseenStore';
import { useCrustReveal } from '@/study/useCrustReveal';
import { reveal } from '@/tokens/reveal';
import { StoneFrame } from '../StoneFrame';
import { MineralSheet, type MineralSheetItem, sheetItemOf } from '../shelf/MineralSheet';
import { junkIcon, MINERAL_ICON } from '../shelf/ShelfCell';
import { useStoneOpening } from './useStoneOpening';

/** Opens one stone: the player rubs off its crust and sees the content. */
export function StoneScreen({ stoneId }: { stoneId: string }) {
  const { t } = useTranslation();
  const lang = useLang();
  const router = useRouter();
  const walled = useGuestWallKnown();
  const s = useFontScale();
  const size = stoneSize(useWindowDimensions(), useSafeAreaInsets(), s);
  const [sheetItem, setSheetItem] = useState<MineralSheetItem | null>(null);

  const leave = () => (router.canGoBack() ? router.back() : router.replace('/pouch'));
  useScreenBackKey(leave);
  const opening = useStoneOpening(stoneId, () => {
    useToastStore.getState().show(t('home.stone.gone'));
    leave();
  });
  const { held, answer, failed } = opening;
  const reveal = useStoneReveal(stoneId, answer);
  const { shown, loudness, live, finished } = reveal;

  const rock = held ? stonePaintRock(held.stone, held.here) : (answer?.rock ?? null);
  const face = shown && stoneResultFace(t, lang, shown);
  const next = shown?.nextOtherRock ?? null;
  const found = shown && sheetItemOf(shown.result);
  const openable = finished && found !== null;
  useAnnouncement(failed ? t('home.stone.error') : (face?.title ?? null));

  const showNext = (pointId: string) =>
    router.dismissTo({
      pathname: '/',
      params: { focusPointId: pointId, focusToken: String(Date.now()) },
    });
  const openShelf = (result: StoneResult) =>
    router.replace({ pathname: '/stones', params: { focus: insideOf(result)?.id } });

  return (
    <Screen>
      <StoneFrame
        size={size}
        s={s}
        ink={crustFill(rock)}
        title={t('home.stone.title')}
        newTitle={t('home.result.title')}
        stone={{
          glyph: shown && glyphOf(shown.result),
          onPress: openable ? () => setSheetItem(found) : undefined,
          a11yLabel: face?.title ?? t('home.stone.title'),
          a11yHint: t(openable ? 'home.result.openHint' : 'home.stone.rubHint'),
        }}
        request={opening}
        reveal={reveal}
        linesHeight={stoneLinesHeight(s)}
        before={
          <StoneBeforeLines
            first={held ? stoneBeforeText(t, held.stone, held.here) : ''}
            second={t(failed ? 'home.stone.error' : 'home.stone.rubHint')}
          />
        }
        result={face && <StoneResultLines face={face} s={s} />}
        row={
          <StoneRow
            face={face}
            xpGained={shown?.xpGained ?? 0}
            live={live}
            finished={finished}
            onAccent={loudness === 'quiet' ? soundUiTick : undefined}
          />
        }
        quiet={shown && stoneNextText(t, lang, shown)}
        footer={
          shown ? (
            <FindFooter
              primaryLabel={t(next ? 'home.result.nextAction' : 'home.result.done')}
              onPrimary={next ? () => showNext(next.pointId) : leave}
              toMapLabel={t('home.result.toTray')}
              onClose={leave}
              shareLabel={t('home.result.toShelf')}
              shareIcon="diamond-outline"
              onShare={() => openShelf(shown.result)}
            />
          ) : (
            <FindFooter
              primaryLabel={t(failed ? 'home.tray.retry' : 'home.stone.open')}
              primaryIcon="lock-closed"
              primaryMciIcon={walled ? undefined : 'diamond-stone'}
              primaryWaiting={opening.waits}
              onPrimary={opening.clean}
              toMapLabel={t('home.result.toTray')}
              onClose={leave}
            />
          )
        }
      />
      <MineralSheet item={sheetItem} onClose={() => setSheetItem(null)} />
    </Screen>
  );
}

const glyphOf = (result: StoneResult) =>
  result.kind === 'mineral'
    ? MINERAL_ICON
    : junkIcon(result.kind === 'junk' ? result.junk.icon : null);

/** Starts when the last piece of the crust falls. */
function useStoneReveal(stoneId: string, answer: StoneOpenAnswer | null) {
  const show = useCrustReveal(answer, stoneLoudness, stoneRevealEndMs);
  const { shown, live, loudness } = show;

  useEffect(() => {
    if (!shown) return;
    dropStone(stoneId);
    if (!shown.replayed) enqueueBadgeUps(shown.badgeUp);
  }, [shown, stoneId]);

  useTimeout(hapticCelebrateSuccess, live && loudness === 'large' ? reveal.halo.startMs : null);

  return show;
}
