import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';
import type { StarterKitItem } from '@/contract/guidance';
import type { WalkSummary } from '@/contract/walks';
import { useRevealedAt } from '@/find/summary/useRevealedAt';
import { soundUiTick } from '@/foundation/sounds';
import { Text } from '@/foundation/ui/Text';
import { TickText } from '@/foundation/ui/TickText';
import { KitMiniTile } from '@/guidance/KitTileGrid';
import { kitCounter } from '@/guidance/starterKit';
import type { RevealState } from '@/reveal/revealState';
import { usePopAt } from '@/reveal/usePopAt';
import { space } from '@/tokens/layout';
import { rowStyles } from './rowStyles';

type Props = { kit: NonNullable<WalkSummary['starterKit']>; atMs: number; state: RevealState };

/** The first goals. Those reached on this walk are ticked off together. */
export function KitRow({ kit, atMs, state }: Props) {
  const { t } = useTranslation();
  const title = t('walkSummary.kit');
  const counter = kitCounter(kit);
  const ticked = useRevealedAt(state, atMs, kit.doneOnWalk.length > 0 ? soundUiTick : undefined);
  const shown = ticked ? counter : kitCounter({ ...kit, done: kit.done - kit.doneOnWalk.length });
  return (
    <View accessible aria-label={`${title} ${counter}`} style={rowStyles.row}>
      <View style={rowStyles.head}>
        <Text style={[rowStyles.title, rowStyles.grow]} numberOfLines={1}>
          {title}
        </Text>
        <TickText value={shown} style={rowStyles.counter} still={state === 'finished'} />
      </View>
      <View aria-hidden style={styles.tiles}>
        {kit.items.map((item) =>
          item.done && kit.doneOnWalk.includes(item.id) ? (
            <MiniTileIn key={item.id} item={item} atMs={atMs} state={state} />
          ) : (
            <KitMiniTile key={item.id} item={item} />
          ),
        )}
      </View>
    </View>
  );
}

type TileProps = { item: StarterKitItem; atMs: number; state: RevealState };

/** Shows the goal as it was before the walk, until it is ticked off. */
function MiniTileIn({ item, atMs, state }: TileProps) {
  const pop = usePopAt(state, atMs);
  return (
    <View>
      <KitMiniTile item={{ ...item, done: false }} />
      <Animated.View style={[StyleSheet.absoluteFill, pop]}>
        <KitMiniTile item={item} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: space.sm },
});
