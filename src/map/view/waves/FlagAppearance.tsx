import { useMemo } from 'react';
import { AnimatedGeoJsonSource } from '@/platform/map/AnimatedGeoJsonSource';
import type { MapLayerProps } from '@/platform/map/mapTypes';
import { MAP_READOUT } from '../../explore/pointSign';
import { mapSource } from '../drawOrder';
import { numberProperty } from '../featureValues';
import { FIRST_FLAG_GLYPH } from '../mapImageNames';
import { badgeDisc, badgeIcon } from '../signPaint';
import { type FlagRun, flagAppearFrame, flagAppearMs } from './firstFlag';

const { offset } = MAP_READOUT.flag;

const layers: MapLayerProps[] = [
  {
    id: 'yoth-flag-appear-scrim',
    type: 'circle',
    paint: badgeDisc(offset, numberProperty('discR'), numberProperty('discOp')),
  },
  {
    id: 'yoth-flag-appear-glyph',
    type: 'symbol',
    ...badgeIcon(offset, FIRST_FLAG_GLYPH, numberProperty('glyphOp')),
  },
];

/** The flag of a point that this player has just read as the first of all. */
export function FlagAppearance({ run }: { run: FlagRun | null }) {
  const endsAt = run ? run.startedAt + flagAppearMs(run.reduceMotion) : 0;
  const standing = useMemo(() => (run ? flagAppearFrame(run, endsAt) : undefined), [run, endsAt]);
  return (
    <AnimatedGeoJsonSource
      id={mapSource.flagAppear}
      active={run !== null}
      restartKey={run?.token ?? 0}
      compute={(now) => (run && now < endsAt ? flagAppearFrame(run, now) : null)}
      idleData={standing}
      layers={layers}
    />
  );
}
