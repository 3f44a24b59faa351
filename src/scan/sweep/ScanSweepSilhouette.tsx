import { memo, type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Image, StyleSheet, View } from 'react-native';
import { resolveAssetUrl } from '@/cards/assetUrls';
import { fetchPicturesAhead, isPictureSeen } from '@/cards/seenPictures';
import { fadeTo, jumpTo } from '@/foundation/ui/motion';
import { Text } from '@/foundation/ui/Text';
import { duration } from '@/tokens/layout';
import { fontMono } from '@/tokens/palette';
import {
  scanFocusSplitMax,
  sweepImprintAlpha,
  sweepImprintOffset,
  sweepMonogramLineRatio,
  sweepMonogramRatio,
  sweepMonogramSplitRatio,
  sweepSilhouetteRatio,
} from '@/tokens/sweep';

export type SilhouetteLook = {
  opacity: number;
  /** 0 to 1: the distance between the two halves of the double image. */
  split: number;
  slabHeight: number;
  ink: string;
  imprintInk: string;
  /** 0 to 1: progress of the lock-on. */
  reveal: Animated.Value;
};

type Props = SilhouetteLook & {
  url: string | null;
  monogram: string;
  unowned?: boolean;
  /** Given while the previous silhouette waits for this one. Called when this one is visible. */
  onReady?: () => void;
};

/** The silhouette of a creature in the rock. A double image until the find locks on. */
export const ScanSweepSilhouette = memo(function ScanSweepSilhouette(props: Props) {
  const { opacity, split, slabHeight, ink, imprintInk, reveal, monogram } = props;
  const { unowned = false, onReady } = props;
  const url = resolveAssetUrl(props.url);
  const { picture, onLoaded, onFailed } = usePicture(url);
  const hold = onReady !== undefined;
  const glyph = sweepGlyphOf({ picture, letter: monogram, unowned, hold });
  const text = sweepGlyphText(glyph, monogram, unowned);

  useEffect(() => {
    if (glyph !== 'held') onReady?.();
  }, [glyph, onReady]);

  const swapped = useRef(false);
  if (onReady) swapped.current = true;
  const shown = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    if (glyph !== 'image') jumpTo(shown, 0).start();
    // The cross-fade already fades in a silhouette that replaces another.
    else if (swapped.current) jumpTo(shown).start();
    else fadeTo(shown, 1, duration.fast).start();
  }, [glyph, shown]);

  const side = slabHeight * sweepSilhouetteRatio;
  const pictured = url !== null && picture !== 'failed' && opacity > 0;
  if (side <= 0 || (!pictured && text === '')) return null;

  const fontSize = Math.round(slabHeight * sweepMonogramRatio);
  const letters = { fontSize, lineHeight: Math.round(fontSize * sweepMonogramLineRatio) };
  const copies = { opacity, reveal, ink, imprintInk };
  return (
    <View style={{ width: side, height: side }}>
      {text !== '' && (
        <Animated.View style={[styles.layer, { opacity: Animated.subtract(1, shown) }]}>
          <Copies
            {...copies}
            apart={(split * fontSize * sweepMonogramSplitRatio) / 2}
            draw={(color) => (
              <Text fixed numberOfLines={1} style={[styles.letters, letters, { color }]}>
                {text}
              </Text>
            )}
          />
        </Animated.View>
      )}
      {pictured && (
        <Animated.View style={[styles.layer, { opacity: shown }]}>
          <Copies
            {...copies}
            apart={(split * scanFocusSplitMax) / 2}
            draw={(color) => (
              <Image
                source={{ uri: url }}
                resizeMode="contain"
                tintColor={color}
                fadeDuration={0}
                style={{ width: side, height: side }}
                onLoad={onLoaded}
                onError={onFailed}
              />
            )}
          />
        </Animated.View>
      )}
    </View>
  );
});

type CopiesProps = Pick<SilhouetteLook, 'opacity' | 'reveal' | 'ink' | 'imprintInk'> & {
  apart: number;
  draw: (color: string) => ReactNode;
};

/** A faint imprint, the two halves, and the single image that the lock-on reveals. */
function Copies({ opacity, reveal, ink, imprintInk, apart, draw }: CopiesProps) {
  const imprint = {
    opacity: opacity * sweepImprintAlpha,
    transform: [{ translateX: sweepImprintOffset }, { translateY: sweepImprintOffset }],
  };
  const half = (translateX: number) => ({ opacity, transform: [{ translateX }] });
  return (
    <>
      <View style={[styles.layer, imprint]}>{draw(imprintInk)}</View>
      <View style={[styles.layer, half(-apart)]}>{draw(ink)}</View>
      <View style={[styles.layer, half(apart)]}>{draw(ink)}</View>
      <Animated.View style={[styles.layer, { opacity: reveal }]}>{draw(ink)}</Animated.View>
    </>
  );
}

/** Loads the image. After a timeout the monogram is shown until the image arrives. */
function usePicture(url: string | null) {
  const [known, setKnown] = useState<{ url: string; state: PictureState } | null>(null);
  const unknown = url === null ? 'none' : isPictureSeen(url) ? 'loaded' : 'loading';
  const picture = known?.url === url ? known.state : unknown;

  useEffect(() => {
    if (picture !== 'loading' || url === null) return;
    fetchPicturesAhead([url]);
    const note = () => setKnown({ url, state: isPictureSeen(url) ? 'loaded' : 'late' });
    const timer = setTimeout(note, duration.slow);
    return () => clearTimeout(timer);
  }, [picture, url]);

  const end = (state: 'loaded' | 'failed') => () => url && setKnown({ url, state });
  return { picture, onLoaded: end('loaded'), onFailed: end('failed') };
}

const SWEEP_UNKNOWN_GLYPH = '?';

/** "late": still loading after a timeout. */
type PictureState = 'none' | 'loading' | 'late' | 'loaded' | 'failed';

/**
 * What represents the creature: its image, its monogram, a question mark, or nothing for a short
 * time.
 */
type SweepGlyph = 'image' | 'held' | 'empty' | 'unknown' | 'letter';

type Moment = {
  picture: PictureState;
  letter: string;
  /** The player does not have this candidate, so a monogram would reveal its name. */
  unowned: boolean;
  /** Another silhouette stays visible until this one has loaded. */
  hold: boolean;
};

function sweepGlyphOf({ picture, letter, unowned, hold }: Moment): SweepGlyph {
  if (picture === 'loaded') return 'image';
  const loading = picture === 'loading';
  if (loading && hold) return 'held';
  if (letter === '' || (unowned && loading)) return 'empty';
  return unowned ? 'unknown' : 'letter';
}

function sweepGlyphText(glyph: SweepGlyph, letters: string, unowned: boolean): string {
  if (glyph === 'unknown') return SWEEP_UNKNOWN_GLYPH;
  return glyph === 'letter' || (glyph === 'image' && !unowned) ? letters : '';
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  letters: { fontFamily: fontMono, fontWeight: '700', textAlign: 'center' },
});
