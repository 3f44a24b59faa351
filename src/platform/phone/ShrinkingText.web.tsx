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
    const share = wraps ? wrappedStep : fittingShare(text);
    if (wraps ? text.scrollHeight <= text.clientHeight : share >= 1) return;
    // A hair less, or the browser's rounding cuts the last letter after all.
    const next = wraps ? share : share * 0.995;
    setLatest({ fitted, scale: Math.max(minimumFontScale, scale * next) });
  }, [fitted, scale, minimumFontScale, rest.numberOfLines]);

  const shrunk = scale < 1 && {
    fontSize: fontSize && fontSize * scale,
    letterSpacing: letterSpacing && letterSpacing * scale,
  };
  return <Text {...rest} ref={box} style={[rest.style, shrunk]} />;
});

/**
 * The room of a line by what it needs. Not by clientWidth and scrollWidth: they are whole numbers,
 * and half a pixel too much costs a letter.
 */
function fittingShare(text: HTMLElement): number {
  const line = document.createRange();
  line.selectNodeContents(text);
  const needed = line.getBoundingClientRect().width;
  const { paddingLeft, paddingRight } = getComputedStyle(text);
  const padding = Number.parseFloat(paddingLeft) + Number.parseFloat(paddingRight);
  return needed > 0 ? (text.getBoundingClientRect().width - padding) / needed : 1;
}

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
