import {
  type ComponentType,
  forwardRef,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { StyleSheet, type TextProps } from 'react-native';

type Props = TextProps & { as: ComponentType<TextProps & { ref?: unknown }> };

/** A text of several lines has no width to go by, so it shrinks in small steps. */
const wrappedStep = 0.95;

/**
 * A phone shrinks the letters of a text that asks for it until it fits its box. The browser cannot,
 * so they are measured and drawn anew, before anything is painted.
 */
export const ShrinkingText = forwardRef<unknown, Props>(function ShrinkingText(props, ref) {
  const { as: Text, adjustsFontSizeToFit, minimumFontScale = 0, ...rest } = props;
  const box = useRef<HTMLElement | null>(null);
  const room = useRoom(box);
  useImperativeHandle(ref, () => box.current);

  const { fontSize, letterSpacing } = StyleSheet.flatten(rest.style) ?? {};
  const fitted = [rest.children, fontSize, room].flat().join('|');
  const [latest, setLatest] = useState({ fitted, scale: 1 });
  const scale = latest.fitted === fitted ? latest.scale : 1;

  useLayoutEffect(() => {
    const text = box.current;
    if (!text || scale <= minimumFontScale) return;
    const wraps = (rest.numberOfLines ?? 0) > 1;
    const fits = wraps
      ? text.scrollHeight <= text.clientHeight
      : text.scrollWidth <= text.clientWidth;
    if (fits) return;
    const next = wraps ? wrappedStep : (text.clientWidth - 1) / text.scrollWidth;
    setLatest({ fitted, scale: Math.max(minimumFontScale, scale * next) });
  }, [fitted, scale, minimumFontScale, rest.numberOfLines]);

  const shrunk = scale < 1 && {
    fontSize: fontSize && fontSize * scale,
    letterSpacing: letterSpacing && letterSpacing * scale,
  };
  return <Text {...rest} ref={box} style={[rest.style, shrunk]} />;
});

/** Changes whenever the width around the text does. */
function useRoom(box: { current: HTMLElement | null }): number {
  const [room, setRoom] = useState(0);
  useEffect(() => {
    const parent = box.current?.parentElement;
    if (!parent) return;
    let known = parent.clientWidth;
    const observer = new ResizeObserver(() => {
      if (parent.clientWidth === known) return;
      known = parent.clientWidth;
      setRoom(known);
    });
    observer.observe(parent);
    return () => observer.disconnect();
  }, [box]);
  return room;
}
