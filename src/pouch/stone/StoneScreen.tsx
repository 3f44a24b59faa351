import { useIsFocused, useRouter } from 'expo-router';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useGuestWallKnown } from '@/asks/guestWallStore';
import { FindFooter } from '@/find/reveal/FindFooter';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { useSaid } from '@/foundation/say';
import { soundUiTick } from '@/foundation/sounds';
import { useToastStore } from '@/foundation/toastStore';
import { Screen } from '@/foundation/ui/Screen';
import { useBackKey } from '@/foundation/ui/useBackKey';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { useLocaleStore } from '@/i18n/localeStore';
import { FindHeadline } from '@/reveal/FindHeadline';
import { useTapToFinish } from '@/reveal/useTapToFinish';
import { FadeSwap } from '@/study/FadeSwap';
import { StoneBody } from '@/study/StoneBody';
import { StoneCrust } from '@/study/StoneCrust';
import { StoneHalo, StoneSparks } from '@/study/StoneLight';
import { StoneBeforeLines, StoneQuietLine, StoneResultLines } from '@/study/StoneLines';
import { StoneRow } from '@/study/StoneRow';
import { stoneNextText, stoneResultFace } from '@/study/stoneResult';
import { crustFill, stoneBeforeText, stonePaintRock } from '@/study/stoneRock';
import { stoneLinesHeight, stoneQuietHeight, stoneSize } from '@/study/stoneSize';
import { lineHeight } from '@/tokens/palette';
import { findScreen, homeCall } from '@/tokens/screens';
import { junkIcon, MINERAL_ICON } from '../shelf/Geode';
import { MineralSheet, type MineralSheetItem, sheetItemOf } from '../shelf/MineralSheet';
import { useStoneOpening } from './useStoneOpening';
import { useStoneReveal } from './useStoneReveal';

/** One stone out of the pouch: the player rubs its crust off and sees what is inside. */
export function StoneScreen({ stoneId }: { stoneId: string }) {
  const { t } = useTranslation();
  const lang = useLocaleStore((state) => state.lang);
  const router = useRouter();
  const frame = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const reduceMotion = useReduceMotion();
  const walled = useGuestWallKnown();
  const s = useFontScale(homeCall.maxFontScale);
  const [sheetItem, setSheetItem] = useState<MineralSheetItem | null>(null);

  const leave = () => (router.canGoBack() ? router.back() : router.replace('/pouch'));
  useBackKey(useIsFocused(), leave);
  const opening = useStoneOpening(stoneId, () => {
    useToastStore.getState().show(t('home.stone.gone'));
    leave();
  });
  const { held, answer, failed } = opening;
  const reveal = useStoneReveal(stoneId, answer);
  const { shown, loudness, live, finished } = reveal;
  const taps = useTapToFinish(reveal.finish, live);

  const size = stoneSize(frame, insets, s);
  const { top, headlineGap } = findScreen;
  const centre = {
    cx: frame.width / 2,
    cy: insets.top + top + lineHeight.display + headlineGap + size.height / 2,
  };
  const rock = held ? stonePaintRock(held.stone, held.here) : (answer?.rock ?? null);
  const ink = crustFill(rock);
  const face = shown && stoneResultFace(t, lang, shown);
  const next = shown?.nextOtherRock ?? null;
  const found = answer && sheetItemOf(answer.result);
  const openable = finished && found !== null;
  const celebrates = live && !reduceMotion && loudness !== 'quiet';
  useSaid(failed ? t('home.stone.error') : (face?.title ?? null));

  const showNext = (pointId: string) =>
    router.dismissTo({
      pathname: '/',
      params: { focusPointId: pointId, focusToken: String(Date.now()) },
    });
  const openShelf = (item: MineralSheetItem) => {
    const { id } = item.kind === 'mineral' ? item.mineral : item.junk;
    router.replace({ pathname: '/stones', params: { focus: id } });
  };

  return (
    <Screen>
      <View style={styles.body} {...taps}>
        {shown && loudness === 'large' && (
          <StoneHalo {...centre} width={size.width} ink={ink} live={live} />
        )}
        <View style={[styles.top, { paddingTop: insets.top + top }]}>
          <FadeSwap
            height={lineHeight.display}
            live={live}
            from={<FindHeadline text={t('home.stone.title')} state="still" />}
            to={shown && <FindHeadline text={t('home.result.title')} state="still" />}
          />
          <View style={styles.stone}>
            <StoneBody
              {...size}
              paint={ink}
              glyph={found && shown ? glyphOf(found) : null}
              glyphLive={live}
              glint={celebrates && loudness === 'large'}
              crust={
                !reveal.crustGone && (
                  <StoneCrust
                    {...size}
                    paint={ink}
                    allowAll={answer !== null}
                    enabled={!shown}
                    sweepToken={opening.sweepToken}
                    resetToken={opening.resetToken}
                    onTouch={opening.touch}
                    onCleared={reveal.clear}
                  />
                )
              }
              a11yLabel={face?.title ?? t('home.stone.title')}
              a11yHint={t(openable ? 'home.result.openHint' : 'home.stone.rubHint')}
              onPress={openable ? () => setSheetItem(found) : undefined}
            />
          </View>
          <FadeSwap
            height={stoneLinesHeight(s)}
            live={live}
            from={
              <StoneBeforeLines
                first={held ? stoneBeforeText(t, held.stone, held.here) : ''}
                second={t(failed ? 'home.stone.error' : 'home.stone.rubHint')}
              />
            }
            to={face && <StoneResultLines face={face} s={s} />}
          />
          <StoneRow
            face={face}
            xpGained={shown?.xpGained ?? 0}
            live={live}
            finished={finished}
            onAccent={loudness === 'quiet' ? soundUiTick : undefined}
          />
          <FadeSwap
            height={stoneQuietHeight(s) + findScreen.quietGap}
            live={live}
            from={null}
            to={
              shown && (
                <StoneQuietLine text={stoneNextText(t, lang, shown)} height={stoneQuietHeight(s)} />
              )
            }
          />
        </View>
        {shown && found ? (
          <FindFooter
            primaryLabel={t(next ? 'home.result.nextAction' : 'home.result.done')}
            onPrimary={next ? () => showNext(next.pointId) : leave}
            toMapLabel={t('home.result.toTray')}
            onClose={leave}
            shareLabel={t('home.result.toShelf')}
            shareIcon="diamond-outline"
            onShare={() => openShelf(found)}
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
        )}
        {celebrates && <StoneSparks {...centre} ink={ink} size={loudness} />}
      </View>
      <MineralSheet item={sheetItem} onClose={() => setSheetItem(null)} />
    </Screen>
  );
}

const glyphOf = (item: MineralSheetItem) =>
  item.kind === 'mineral' ? MINERAL_ICON : junkIcon(item.junk.icon);

const styles = StyleSheet.create({
  body: { flex: 1 },
  top: { flex: 1, overflow: 'hidden', paddingHorizontal: findScreen.gutter },
  stone: { marginVertical: homeCall.stone.gap },
});
