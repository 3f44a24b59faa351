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
import { ErrorBoundary } from './ErrorBoundary';
import { FocusScope } from './FocusScope';

type Layer = { id: string; node: ReactNode; passing: boolean };
type Lay = (id: string, layer: Omit<Layer, 'id'> | null) => void;

const Place = createContext<Lay | null>(null);

/**
 * Renders a screen's content, with the overlays of all `ScreenOverlay` inside it on top. The
 * covered content stays visible and can be touched beside the sheet, but is hidden from screen
 * readers. Otherwise, TalkBack would focus a covered button when the player touches the text above
 * it.
 */
export function OverlayHost({ children }: { children: ReactNode }) {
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
      <View collapsable={false} style={styles.content} aria-hidden={top !== undefined}>
        {children}
      </View>
      {[...layers]
        .sort((one, other) => Number(one.passing) - Number(other.passing))
        .map((layer) => (
          <View
            key={layer.id}
            collapsable={false}
            style={styles.layer}
            aria-hidden={!layer.passing && layer !== top}
          >
            <ErrorBoundary>{layer.node}</ErrorBoundary>
          </View>
        ))}
    </Place>
  );
}

type Props = {
  /**
   * For an overlay that disappears on its own, such as a hint. The content below it stays
   * accessible to screen readers.
   */
  transient?: boolean;
  children: ReactNode;
};

/** Renders its children over the whole screen or modal that contains it. */
export function ScreenOverlay({ transient = false, children }: Props) {
  const id = useId();
  const lay = useContext(Place);
  const node = transient ? children : <FocusScope>{children}</FocusScope>;

  useLayoutEffect(() => lay?.(id, { node, passing: transient }));
  useLayoutEffect(() => () => lay?.(id, null), [id, lay]);
  return lay ? null : node;
}

const styles = StyleSheet.create({
  content: { flex: 1 },
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
});
