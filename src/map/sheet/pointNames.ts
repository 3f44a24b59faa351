import { epochLabel } from '@/cards/intervalNames';
import type { MapPoint } from '@/contract/mapPoints';
import { optionalLabel } from '@/i18n/optionalLabel';
import type { Translate } from '@/i18n/translate';

type PointNames = {
  title: string;
  /** Small lines above and below the title. */
  above: string | null;
  below: string | null;
};

export const epochText = (t: Translate, { paleo }: MapPoint): string | null =>
  (paleo && epochLabel(t, paleo.epochKey, paleo.epochName)) || null;

export const rockText = (t: Translate, { paleo }: MapPoint): string | null =>
  optionalLabel(t, paleo?.rockKey && `rock.${paleo.rockKey}`);

export const settingText = (t: Translate, { paleo }: MapPoint): string | null =>
  optionalLabel(t, paleo?.environment && `environment.${paleo.environment}`);

/** Names a point after its epoch, or else its rock, or else its location. */
export function pointNames(t: Translate, point: MapPoint): PointNames {
  const epoch = epochText(t, point);
  const rock = rockText(t, point);
  if (epoch || rock) {
    return { title: epoch ?? rock ?? '', above: null, below: epoch && rock };
  }
  const label = t('map.siteLabel');
  const place = point.location?.name?.trim();
  return place
    ? { title: place, above: label, below: null }
    : { title: label, above: null, below: null };
}
