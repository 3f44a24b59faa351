import { useCallback, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { type Animated, StyleSheet, View } from 'react-native';
import { silhouetteCredit, silhouetteImageUrl } from '@/cards/assetUrls';
import { agesInk, slabFill, slabIsLight } from '@/cards/eraColors';
import { rockStyle, shiftInk } from '@/cards/rockCatalogue';
import { formatNumber } from '@/i18n/formatNumber';
import { useLocaleStore } from '@/i18n/localeStore';
import { space } from '@/tokens/layout';
import { sweepDrum } from '@/tokens/sweep';
import { ScanSweepCredit, ScanSweepFooter } from './ScanSweepFooter';
import { ScanSweepFrame } from './ScanSweepFrame';
import { ScanSweepRail } from './ScanSweepRail';
import { sceneEnvKey } from './sceneGrammar';
import { type SweepBuild, type SweepDriftArrow, sweepMonogram } from './sweepBuild';
import { drumCreditLine, type SweepLayout } from './sweepLayout';
import type { SweepDrawing } from './sweepRunStore';
import { type GroundDescription, sweepLines } from './sweepTexts';
import type { SweepShow } from './useSweepShow';

type Props = {
  scene: SweepDrawing;
  told: GroundDescription;
  build: SweepBuild;
  layout: SweepLayout;
  show: SweepShow;
  sweepX: Animated.Value;
  drift: SweepDriftArrow | null;
  /** The Latin name of the find, for the monogram that replaces a missing image. */
  taxonName: string | null;
  /** The row of candidates is visible, and their silhouettes appear in the rock. */
  drumVisible: boolean;
  reduceMotion: boolean;
};

export function SweepPicture(props: Props) {
  const { scene, told, build, layout, show, drumVisible, reduceMotion } = props;
  const { state, drum, ghost } = scene;
  const { ground, age, segments } = told;
  const { t } = useTranslation();
  const lang = useLocaleStore((locale) => locale.lang);

  const done = state.act === 'done';
  const short = state.sweep.mode === 'short';
  const known = state.sweep.settled;
  const rock = rockStyle(ground.rockKey);
  const shift = shiftInk(rock.shift);
  const lit = drum?.plates[drum.litIndex];
  const silhouette = shownSilhouette(scene);
  const distanceLabel = useCallback(
    (km: number) => t('map.target.distanceKm', { value: formatNumber(km, lang, 0) }),
    [t, lang],
  );
  const footer = useMemo(
    () => (
      <ScanSweepFooter
        {...sweepLines(t, told, build)}
        rockWraps={layout.rockWraps}
        known={known && !short ? t('scan.sweep.known') : null}
        bracket={known && short ? t('scan.sweep.knownLayer') : null}
      />
    ),
    [t, told, build, layout.rockWraps, known, short],
  );

  function credit(): string | null {
    if (drumVisible && drum) {
      return drumCreditLine(drum.plates, (author, license) =>
        t('card.imageAttribution', { author, license: license ?? t('card.noValue') }),
      );
    }
    return build.silhouette > 0 ? silhouetteCredit(silhouette) : null;
  }

  return (
    <View style={styles.row}>
      <View style={{ width: layout.railWidth }}>
        <ScanSweepRail
          height={layout.pictureHeight}
          segments={segments}
          topMa={age?.topMa ?? 0}
          bottomMa={age?.bottomMa ?? 0}
          narrow={build.railNarrow}
          language={lang}
        />
      </View>
      <View>
        <ScanSweepFrame
          width={layout.width}
          pictureHeight={layout.pictureHeight}
          footerHeight={layout.footerHeight}
          build={build}
          segments={segments}
          env={sceneEnvKey(ground.environment)}
          rock={rock}
          shiftInk={shift}
          light={slabIsLight(slabFill(agesInk(segments), shift))}
          seed={state.key}
          driftKm={ground.drift ? ground.drift.distanceM / 1000 : null}
          distanceLabel={distanceLabel}
          sweepX={props.sweepX}
          silhouetteUrl={silhouetteImageUrl(silhouette, layout.pictureHeight)}
          silhouetteReveal={show.silhouetteReveal}
          monogram={sweepMonogram(ghost ? ghost.taxonName : props.taxonName, build)}
          ghostKey={ghost && drum ? String(drum.litIndex) : null}
          ghostSwapMs={drum && !drum.fixed ? sweepDrum.hopMs : 0}
          ghostUnowned={ghost !== null && drum?.fixed === false && lit?.ownedCopies === 0}
          doubleFrame={short}
          stopped={done}
          bracketSeat={show.bracketSeat}
          dim={show.dim}
          recall={show.recall}
          drift={props.drift}
          driftEnter={show.driftEnter}
          reduceMotion={reduceMotion}
          footer={footer}
        />
        <ScanSweepCredit text={credit()} />
      </View>
    </View>
  );
}

/** The candidate with the ring is shown instead of the find until the row has stopped. */
export const shownSilhouette = ({ ghost, state }: SweepDrawing) =>
  ghost ? ghost.silhouette : state.silhouette;

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: space.sm } });
