import { createContext, useContext } from 'react';
import type { Animated, HostInstance } from 'react-native';

/** A header at the top of an auto-scrolling view. It fades before the edge would cut it off. */
export type ScrollHead = {
  /** How far the view can scroll before the header starts to fade. */
  roomPx: number;
  /**
   * Offset of the content below the header. The final scroll position is never beyond it, so that
   * this content is fully visible.
   */
  endPx: number;
};

type AutoScroll = {
  /**
   * Scrolls to a view inside, in `ms`. If `passing`, it scrolls back after the player had time to
   * read it.
   */
  show: (view: HostInstance | null, ms: number, passing: boolean) => void;
  /** Call it when the header shows a new text. The header then stays visible for `ms`. */
  readHead: (head: ScrollHead, ms: number) => void;
};

export const AutoScrollContext = createContext<AutoScroll | null>(null);

/** Null outside an `AutoScrollView`. */
export const useAutoScroll = () => useContext(AutoScrollContext);

/** Scroll offset of the `AutoScrollView`, for animations that depend on it. */
export const ScrolledContext = createContext<Animated.Value | null>(null);
