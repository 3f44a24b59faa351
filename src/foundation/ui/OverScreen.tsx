import {
  createContext,
  type ReactNode,
  useCallback,
  useContext,
  useId,
  useLayoutEffect,
  useState,
} from 'react';
import { StyleSheet, View } from 'react-native';
import { Boundary } from './Boundary';
import { silent } from './silent';
import { TitleFocus } from './TitleFocus';

type Layer = { id: string; node: ReactNode; passing: boolean };
type Lay = (id: string, layer: Omit<Layer, 'id'> | null) => void;

const Place = createContext<Lay | null>(null);

/**
 * Renders a screen's content, with the overlays of all `OverScreen` inside it on top. The covered
 * content stays visible and can be touched beside the sheet, but is hidden from screen readers.
 */
export function LayerPlace({ children }: { children: ReactNode }) {
  const [layers, setLayers] = useState<readonly Layer[]>([]);
  const lay = useCallback<Lay>((id, layer) => {
    setLayers((now) => {
      if (!layer) return now.filter((each) => each.id !== id);
      const next = { id, ...layer };
      const known = now.some((each) => each.id === id);
      return known ? now.map((each) => (each.id === id ? next : each)) : [...now, next];
    });
  }, []);
  const top = layers.findLast(({ passing }) => !passing);

  return (
    <Place value={lay}>
      {/* `collapsable={false}` keeps a native view at all times. Otherwise React Native would add one when an overlay opens, and recreate the map. */}
      <View collapsable={false} style={styles.content} {...(top && silent)}>
        {children}
      </View>
      {[...layers]
        .sort((one, other) => Number(one.passing) - Number(other.passing))
        .map((layer) => (
          <View
            key={layer.id}
            collapsable={false}
            style={styles.layer}
            {...(!layer.passing && layer !== top && silent)}
          >
            <Boundary>{layer.node}</Boundary>
          </View>
        ))}
    </Place>
  );
}

type Props = {
  /**
   * The overlay disappears on its own and needs no response. It does not hide the content from
   * screen readers.
   */
  passing?: boolean;
  children: ReactNode;
};

/** Renders its children over the whole screen or modal that contains it. */
export function OverScreen({ passing = false, children }: Props) {
  const id = useId();
  const lay = useContext(Place);
  const node = passing ? children : <TitleFocus>{children}</TitleFocus>;

  useLayoutEffect(() => lay?.(id, { node, passing }));
  useLayoutEffect(() => () => lay?.(id, null), [id, lay]);
  return lay ? null : node;
}

const styles = StyleSheet.create({
  content: { flex: 1 },
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
});
