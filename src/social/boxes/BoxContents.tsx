import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { posterHeight } from '@/cards/posterGeometry';
import type { GiftOpenAnswer } from '@/contract/gifts';
import type { FindSlot } from '@/find/findSlot';
import { FindAttribution } from '@/find/reveal/FindAttribution';
import { FindPosterStage } from '@/find/reveal/FindPosterStage';
import { FindRow } from '@/find/summary/FindRow';
import { useAnnouncement } from '@/foundation/announce';
import { hapticCelebrateSuccess } from '@/foundation/haptics';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { soundCelebrateNew } from '@/foundation/sounds';
import { Text } from '@/foundation/ui/Text';
import { useElapsed } from '@/foundation/useElapsed';
import { Entrance } from '@/reveal/Entrance';
import type { RevealPlan } from '@/reveal/revealPlan';
import type { RevealState } from '@/reveal/revealState';
import { SparkBurst } from '@/reveal/SparkBurst';
import { useShownScanCharge } from '@/scanner/useShownScanCharge';
import { duration, eventScreen } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import {
  giftAlbumRow,
  giftLoudness,
  giftResultKey,
  giftStudyChip,
  tradeResultKey,
} from './boxResult';

type Props = {
  kind: 'gift' | 'trade';
  result: GiftOpenAnswer;
  slot: FindSlot;
  width: number;
  show: ReturnType<typeof useBoxReveal>;
  onOpenCard: () => void;
};

/** The creature from an opened box, and its effect on the album. */
export function BoxContents({ kind, result, slot, width, show, onOpenCard }: Props) {
  const { t } = useTranslation();
  const { outcome, album, study, card, gift } = result;
  const { state } = show;
  const isCharging = useShownScanCharge().status === 'on';
  const live = state !== 'still';
  const loudness = giftLoudness(result);
  const confirmed = card?.kind === 'CONFIRMED';
  const isForStudy = outcome === 'sample' || outcome === 'brighter';
  const label =
    kind === 'trade'
      ? t(`trades.box.${tradeResultKey(result)}`)
      : t(`gifts.result.${giftResultKey(result)}`);
  const poster = slot.kind === 'poster' ? slot : null;
  useAnnouncement(`${gift.genus.name}. ${label}`);
  return (
    <>
      <View style={styles.poster} testID="out of the box">
        <FindPosterStage
          slot={slot}
          width={width}
          mode={live ? 'live' : 'still'}
          stampSound={live && loudness === 'loud' && confirmed}
          nameDelay={loudness !== 'medium'}
          finished={state === 'finished'}
          onOpenPoster={onOpenCard}
          quiet={loudness === 'medium'}
        />
        {show.throwsSparks && (
          <View style={[styles.sparks, { top: posterHeight(width) / 2 }]}>
            <SparkBurst burst={reveal.sparks.medium} ink={poster?.poster.era.ink ?? colors.text} />
          </View>
        )}
      </View>
      <FindAttribution text={poster?.attribution ?? null} />
      <FindRow
        state={state}
        enterAtMs={show.enterMs}
        accentAtMs={show.accentMs}
        album={isForStudy ? null : giftAlbumRow(album, { live, confirmed })}
        study={isForStudy ? giftStudyChip(study) : null}
        studyName={gift.genus.name}
        label={label}
        charge={{ slot: isCharging, gauge: null, fifth: null }}
      />
    </>
  );
}

const { inMs, rise } = reveal.summaryRows;

type BoxLinesProps = { lines: string[]; height: number; state: RevealState; enterAtMs?: number };

/** Secondary text below a box or its contents. */
export function BoxLines({ lines, height, state, enterAtMs = 0 }: BoxLinesProps) {
  return (
    <View style={[styles.slot, { height }]}>
      {lines.length > 0 && (
        <Entrance
          passing
          {...{ state, inMs, rise }}
          delayMs={enterAtMs}
          // Starts after the creature's reveal.
          seenAtMs={enterAtMs + reveal.readMs}
        >
          {lines.map((line) => (
            <Text key={line} style={styles.line} numberOfLines={lines.length > 1 ? 1 : 2}>
              {line}
            </Text>
          ))}
        </Entrance>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  poster: { marginTop: eventScreen.headlineGap },
  sparks: { position: 'absolute', left: '50%', pointerEvents: 'none' },
  slot: { marginTop: eventScreen.quietGap },
  line: { ...type.caption, color: colors.textMuted, textAlign: 'center' },
});

const { summaryRows, reduceMotionFadeMs, sparks } = reveal;
const sparksEndMs =
  sparks.medium.startMs + sparks.medium.count * sparks.medium.staggerMs + sparks.medium.lifeMs;

/** Delay of the text below the poster, in milliseconds after the poster starts to appear. */
function enterAtMs(plan: RevealPlan | null, reduceMotion: boolean): number {
  if (!plan) return 0;
  if (reduceMotion) return reduceMotionFadeMs;
  return plan.poster?.plate.delay ?? plan.upgrade?.rarity.delay ?? 0;
}

/** Reveals the contents of a box. `onSeen` is called when the reveal starts. */
export function useBoxReveal(
  result: GiftOpenAnswer | null,
  plan: RevealPlan | null,
  onSeen: () => void,
) {
  const reduceMotion = useReduceMotion();
  const [skipped, setSkipped] = useState(false);
  const live = result !== null && !result.replayed;
  const enterMs = enterAtMs(plan, reduceMotion);
  const accentMs = enterMs + summaryRows.inMs;
  const throwsSparks = live && giftLoudness(result) === 'medium' && !reduceMotion;
  const endMs = Math.max(
    plan?.endMs ?? 0,
    accentMs + duration.base,
    throwsSparks ? sparksEndMs : 0,
  );

  const ended = useElapsed(live, endMs) || skipped;
  const keysShown = useElapsed(live, enterMs);
  const playing = live && !ended;

  const start = useEffectEvent(() => {
    onSeen();
    if (!live || giftLoudness(result) !== 'loud') return;
    soundCelebrateNew();
    hapticCelebrateSuccess();
  });
  const isShown = result !== null;
  useEffect(() => {
    if (isShown) start();
  }, [isShown]);

  const played: RevealState = ended ? 'finished' : 'playing';
  return {
    state: live ? played : ('still' as const),
    playing,
    finish: () => setSkipped(true),
    enterMs,
    accentMs,
    throwsSparks: throwsSparks && playing,
    keysShown: !playing || keysShown,
  };
}
