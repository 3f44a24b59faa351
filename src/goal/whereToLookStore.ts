import { createPlayerStore } from '@/api/stores/createPlayerStore';
import type { TaxonId } from '@/contract/album';
import type { Silhouette } from '@/contract/card';

type WhereToLookPanelState = {
  /** The creature whose points the map shows. Each opening has its own token. */
  panel: { taxonId: TaxonId; token: number } | null;
  /** Silhouettes from the screens that opened the panel. */
  silhouettes: ReadonlyMap<TaxonId, Silhouette | null>;
};

const closed: WhereToLookPanelState = { panel: null, silhouettes: new Map() };

export const useWhereToLookStore = createPlayerStore(closed);

let openings = 0;

/** Shows the points where the creature may be found, as soon as the map is focused. */
export function openWhereToLook(taxonId: TaxonId, silhouette?: Silhouette | null): void {
  openings += 1;
  const panel = { taxonId, token: openings };
  useWhereToLookStore.setState(({ silhouettes }) => ({
    panel,
    silhouettes:
      silhouette === undefined ? silhouettes : new Map(silhouettes).set(taxonId, silhouette),
  }));
}

export const closeWhereToLook = (): void => useWhereToLookStore.setState({ panel: null });
