import { useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { guestWallKnown, useGuestWallKnown } from '@/asks/guestWallStore';
import { enqueueBadgeUps } from '@/badges/badgeUpStore';
import type { PouchStone, StoneOpenAnswer, StoneResult, StoneRock } from '@/contract/pouch';
import { FindFooter } from '@/find/reveal/FindFooter';
import { useAnnouncement } from '@/foundation/announce';
import { hapticCelebrateSuccess } from '@/foundation/haptics';
import { useScreenReader } from '@/foundation/screenReader';
import { soundUiTick } from '@/foundation/sounds';
import { useToastStore } from '@/foundation/toastStore';
import { Screen, useWayBack } from '@/foundation/ui/Screen';
import { useScreenBackKey } from '@/foundation/ui/useBackHandler';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { useTimeout } from '@/foundation/useTimeout';
import { useLang } from '@/i18n/localeStore';
import { openLoginWall, useLoginRetryHandler } from '@/session/loginWall';
import { usePouch } from '@/study/pouchQuery';
import { StoneBeforeLines, StoneResultLines } from '@/study/StoneLines';
import { StoneRow } from '@/study/StoneRow';
import { openStone } from '@/study/seenRequestActions';
import {
  insideOf,
  stoneLoudness,
  stoneNextText,
  stoneOpenFailure,
  stoneResultFace,
} from '@/study/stoneResult';
import { crustFill, stoneBeforeText, stonePaintRock } from '@/study/stoneRock';
import { stoneLinesHeight, stoneRevealEndMs, stoneSize } from '@/study/stoneSize';
import { dropStone, unseenStone } from '@/study/unseenStore';
import { useCrustRequest, useCrustReveal } from '@/study/useCrustRequest';
import { reveal } from '@/tokens/reveal';
import { StoneFrame } from '../StoneFrame';
import { MineralSheet, type MineralSheetItem, sheetItemOf } from '../shelf/MineralSheet';
import { junkIcon, MINERAL_ICON } from '../shelf/ShelfCell';

/** Opens one stone: the player rubs off its crust and sees the content. */
export function StoneScreen({ stoneId }: { stoneId: string }) {
  const { t } = useTranslation();
  const lang = useLang();
  const router = useRouter();
  const walled = useGuestWallKnown();
  const s = useFontScale();
  const size = stoneSize(useWindowDimensions(), useSafeAreaInsets(), s);
  const [sheetItem, setSheetItem] = useState<MineralSheetItem | null>(null);

  const leave = useWayBack('/pouch');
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
  const rubHint = t(useScreenReader() ? 'home.stone.tapHint' : 'home.stone.rubHint');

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
        ink={crustFill(rock)}
        title={t('home.stone.title')}
        newTitle={t('home.result.title')}
        stone={{
          glyph: shown && glyphOf(shown.result),
          onPress: openable ? () => setSheetItem(found) : undefined,
          a11yLabel: face?.title ?? t('home.stone.title'),
          a11yHint: openable ? t('home.result.openHint') : shown ? undefined : rubHint,
        }}
        request={opening}
        reveal={reveal}
        linesHeight={stoneLinesHeight(s)}
        before={
          <StoneBeforeLines
            first={held ? stoneBeforeText(t, held.stone, held.here) : ''}
            second={failed ? t('home.stone.error') : rubHint}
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

/** The stone as it was when the screen opened: an opened stone disappears from the pouch. */
type HeldStone = { stone: PouchStone; here: StoneRock | null };

function useHeldStone(stoneId: string): HeldStone | null {
  const [held, setHeld] = useState<HeldStone | null>(() => {
    const { stone, answer } = unseenStone(stoneId) ?? {};
    // Without an answer, the stone may still be closed. It then takes the rock of the player's
    // current place.
    return stone && answer ? { stone, here: answer.rock } : null;
  });
  const pouch = usePouch().data?.pouch;
  const stone = held ? null : pouch?.stones.find(({ id }) => id === stoneId);
  if (stone && pouch) setHeld({ stone, here: pouch.here });
  return held;
}

/**
 * Requests a stone's content once: at the first touch of its crust, or when the player presses the
 * clean button. `onGone` is called if the stone no longer exists.
 */
function useStoneOpening(stoneId: string, onGone: () => void) {
  const held = useHeldStone(stoneId);
  const request = useCrustRequest({
    known: unseenStone(stoneId)?.answer,
    ask: () => openStone({ stoneId, stone: held?.stone ?? null }),
    failureOf: stoneOpenFailure,
    onGone,
  });

  /** False if the login wall has opened, because the guest's trial is over. */
  const ask = (): boolean => {
    if (!request.answer && guestWallKnown()) {
      openLoginWall({ action: 'openStone', params: { stoneId } });
      request.bringBack();
      return false;
    }
    request.touch();
    return true;
  };

  const clean = () => {
    if (ask()) request.sweep();
  };

  useLoginRetryHandler('openStone', ({ params }) => {
    if (typeof params.stoneId !== 'string' || params.stoneId === stoneId) clean();
  });

  return { ...request, held, touch: ask, clean };
}
