import { formatCount } from '@/cards/numberTexts';
import type { StarterKit } from '@/contract/guidance';
import type { WalkNextStep } from '@/contract/walks';
import { kitItemAction, kitItemTextId, kitNextItem } from '@/guidance/starterKit';
import type { Translate } from '@/i18n/translate';

export type SummaryWay =
  { kind: 'map' } | { kind: 'album' } | { kind: 'pouch' } | { kind: 'point'; pointId: string };

const toMap = { kind: 'map' } as const;

/** Target and label of the summary's main button. */
export function nextStep(
  next: WalkNextStep,
  kit: StarterKit | null,
  t: Translate,
  lang: string,
): { label: string; go: SummaryWay } {
  const map = { label: t('walkSummary.next.map'), go: toMap };
  switch (next.kind) {
    case 'map':
    case 'other':
      return map;
    case 'starterKit': {
      const item = kit && kitNextItem({ ...kit, next: next.item });
      if (!item) return map;
      const step = kitItemTextId(item);
      const action = kitItemAction(step);
      const leads = action === 'album' || action === 'pouch';
      return {
        label: t('walkSummary.next.kit', { step: t(`starterKit.item.${step}.short`) }),
        go: leads ? { kind: action } : toMap,
      };
    }
    case 'albumNear': {
      const distance = formatCount(next.point.distanceM, lang);
      return {
        label: t('walkSummary.next.album', { left: next.missing, distance }),
        go: { kind: 'point', pointId: next.point.id },
      };
    }
    case 'openStones':
      return {
        label: t('walkSummary.next.stones', { count: next.stones }),
        go: { kind: 'pouch' },
      };
  }
}
