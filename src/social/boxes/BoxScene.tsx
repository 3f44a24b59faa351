import { useEffect, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';
import { useSafeAreaFrame, useSafeAreaInsets } from 'react-native-safe-area-context';
import { resolveAssetUrl, silhouetteImageUrl } from '@/cards/assetUrls';
import { eraFieldColor } from '@/cards/eraColors';
import { posterHeight } from '@/cards/posterGeometry';
import { fetchPicturesAhead } from '@/cards/seenPictures';
import { FindAttribution } from '@/find/reveal/FindAttribution';
import { findSlotPlan } from '@/find/reveal/findSlotPlan';
import { useAnnouncement } from '@/foundation/announce';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { AutoScrollView } from '@/foundation/ui/AutoScrollView';
import { Screen } from '@/foundation/ui/Screen';
import { useScreenBackKey } from '@/foundation/ui/useBackHandler';
import { useFadeOn } from '@/foundation/ui/useFadeOn';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { useElapsed } from '@/foundation/useElapsed';
import type { Translate } from '@/i18n/translate';
import { FindHeadline } from '@/reveal/FindHeadline';
import { useTapToFinish } from '@/reveal/useTapToFinish';
import { findPosterWidth } from '@/tokens/dock';
import { duration, eventScreen, plateRow, space } from '@/tokens/layout';
import { colors, lineHeight } from '@/tokens/palette';
import { posterPaper } from '@/tokens/posterTokens';
import { reveal } from '@/tokens/reveal';
import { invite } from '@/tokens/screens';
import { BoxContents, BoxLines, useBoxReveal } from './BoxContents';
import { BoxFooter } from './BoxFooter';
import { takeQueueHandoff } from './boxChainStore';
import type { BoxQueueEntry } from './boxQueue';
import { giftEra, giftLoudness, giftOpenSlot, giftOriginLines } from './boxResult';
import type { BoxAction, BoxFooterPlan, GiftScreenState } from './boxState';
import { GiftBox, useBoxMotion } from './GiftBox';
import { useBoxExits } from './useBoxExits';

type BoxSceneProps = {
  kind: 'gift' | 'trade';
  state: GiftScreenState;
  /** The spare that the player gave in the trade. */
  gave?: string | null;
  plan: BoxFooterPlan;
  /** The box to open after this one. */
  next: BoxQueueEntry | null;
  /** The action whose request is pending. */
  busy?: BoxAction | null;
  /** Actions of the buttons that do not leave the box. */
  actions: Partial<Record<BoxAction, () => void>>;
  /** Called when the contents become visible. */
  onSeen: () => void;
};

/** A box, its lid and its contents. The layout does not shift while it opens. */
export function BoxScene(props: BoxSceneProps) {
  const { kind, state, gave = null, plan, next, busy = null, onSeen } = props;
  const { t, i18n } = useTranslation();
  const insets = useSafeAreaInsets();
  const quietHeight = 2 * lineHeight.caption * useFontScale();
  const width = findPosterWidth(useSafeAreaFrame(), insets, quietHeight - lineHeight.caption);
  const reduceMotion = useReduceMotion();
  // After another box, this one takes its place.
  const [arrives] = useState(takeQueueHandoff);
  const { leaving, ...exits } = useBoxExits(state, next);
  const actions = { ...exits, ...props.actions };

  const lid = useLid(state.phase);
  const result = state.phase === 'opened' && lid.isOff ? state.result : null;
  const isLoading = lid.lifted && !result;
  const canOpen = state.phase === 'box' && !isLoading;
  const motion = useBoxMotion({ canOpen, lifted: lid.lifted, givesWay: lid.givesWay, arrives });
  const slot = useMemo(
    () => result && giftOpenSlot(t, result, result.gift.genus, width),
    [t, result, width],
  );
  const revealPlan = useMemo(() => {
    if (!result || !slot) return null;
    const loudness = giftLoudness(result);
    const stamp = loudness === 'loud' && result.card?.kind === 'CONFIRMED' && !result.replayed;
    return findSlotPlan(slot, { nameDelay: loudness !== 'medium', stamp, reduceMotion });
  }, [result, slot, reduceMotion]);
  const show = useBoxReveal(result, revealPlan, onSeen);
  const taps = useTapToFinish(show.finish, show.playing);

  const act = (action: BoxAction) => {
    if (leaving) return;
    if (action === 'open') {
      if (!canOpen) return;
      lid.lift();
    }
    if (action === 'retry') lid.putBack();
    actions[action]?.();
  };
  useScreenBackKey(() => (show.playing ? show.finish() : act('toMap')));

  const title = boxTitle(t, kind, state);
  const words = boxWords(t, i18n.language, { state, shown: result !== null, gave });
  const isTold = state.phase === 'error' || state.phase === 'tomorrow';
  useAnnouncement(isTold ? [title, ...words].join('. ') : null);
  const genus = 'preview' in state ? state.preview?.genus : undefined;
  const tinted = genus && (state.phase !== 'error' || state.error === 'own');
  const height = posterHeight(width);
  const picture = resolveAssetUrl(silhouetteImageUrl(genus?.figure, width));
  useEffect(() => {
    if (picture) fetchPicturesAhead([picture]);
  }, [picture]);
  return (
    <Screen>
      <AutoScrollView
        {...taps}
        style={styles.body}
        barPx={insets.top}
        contentContainerStyle={[styles.content, { paddingTop: insets.top + eventScreen.top }]}
      >
        <FindHeadline key={title && 'title'} text={title} state="playing" />
        <Animated.View style={{ opacity: useFadeOn(!leaving, duration.fast) }}>
          {result && slot ? (
            <BoxContents
              {...{ kind, result, slot, width, show }}
              onOpenCard={() => act('toCard')}
            />
          ) : (
            <>
              <View style={[styles.place, { height }]}>
                <GiftBox
                  variant={kind}
                  fill={tinted ? eraFieldColor(giftEra(genus).ink) : colors.surfaceHigh}
                  ribbon={tinted ? posterPaper : colors.cellShadowInk}
                  motion={motion}
                  label={t('gifts.open.open')}
                  disabled={!canOpen}
                  onPress={() => act('open')}
                />
                <View style={[styles.words, { top: (height + invite.box.side) / 2 }]}>
                  <BoxLines lines={words} height={quietHeight} state="still" />
                </View>
              </View>
              <FindAttribution text={null} />
              <View style={styles.row} />
            </>
          )}
          <BoxLines
            key={result ? 'origin' : 'none'}
            lines={result ? words : []}
            height={quietHeight}
            state={result ? show.state : 'still'}
            enterAtMs={show.enterMs}
          />
        </Animated.View>
      </AutoScrollView>
      <BoxFooter
        plan={plan}
        kind={kind}
        waiting={isLoading}
        revealing={!show.keysShown}
        busy={busy}
        onAction={act}
      />
    </Screen>
  );
}

function boxTitle(t: Translate, kind: 'gift' | 'trade', state: GiftScreenState): string {
  if (state.phase === 'loading') return '';
  if (state.phase === 'error') return t(`gifts.error.${state.error}.title`);
  const { from } = state.preview;
  return kind === 'trade'
    ? t('trades.box.title', { name: from || t('trades.mark.nameFallback') })
    : t('gifts.open.title', { name: from || t('gifts.nameFallback') });
}

type Facts = {
  state: GiftScreenState;
  /** The contents are visible. */
  shown: boolean;
  gave: string | null;
};

/** Secondary text below the box: one string of two lines, or one string per line. */
function boxWords(t: Translate, language: string, { state, shown, gave }: Facts): string[] {
  if (state.phase === 'opened' && shown) return giftOriginLines(t, language, state.result.origin);
  if (state.phase === 'tomorrow') return [t('gifts.open.tomorrow')];
  if (state.phase === 'error') return [t(`gifts.error.${state.error}.body`)];
  return gave ? [t('trades.box.left', { name: gave })] : [];
}

/**
 * Whether the player has lifted the lid. The lid closes again if the contents cannot be shown yet.
 */
function useLid(phase: GiftScreenState['phase']) {
  const [lifted, setLifted] = useState(false);
  const isHere = phase === 'opened';
  const isOff = useElapsed(lifted && isHere, reveal.inviteGift.revealMs);
  const stays = phase !== 'error' && phase !== 'tomorrow';
  return {
    lifted: lifted && stays,
    /** The contents replace the box. */
    givesWay: lifted && isHere,
    /** The contents are visible, or were seen earlier. */
    isOff: isOff || !lifted,
    lift: () => setLifted(true),
    putBack: () => setLifted(false),
  };
}

const styles = StyleSheet.create({
  body: { flex: 1, outlineStyle: 'solid', outlineWidth: 0 },
  content: { paddingHorizontal: eventScreen.gutter, paddingBottom: eventScreen.minFooterGap },
  place: { marginTop: eventScreen.headlineGap, alignItems: 'center', justifyContent: 'center' },
  words: { position: 'absolute', left: 0, right: 0, paddingTop: space.lg },
  row: { height: plateRow.height, marginTop: eventScreen.attributionGap },
});
