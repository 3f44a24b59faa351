import { createContext, useContext } from 'react';
import type { Animated, HostInstance } from 'react-native';

/** Words at the upper end of a scroll, which fade before its edge would cut them. */
export type ScrollHead = {
  /** So far it can move before they do. */
  roomPx: number;
  /** Where what they are about begins: that stands whole in the end. */
  endPx: number;
};

type Telling = {
  /** Brings a view within it into sight, in `ms`. What is `passing` is let go once it has been read. */
  show: (view: HostInstance | null, ms: number, passing: boolean) => void;
  /** Its head says something new, and stays for `ms`. */
  readHead: (head: ScrollHead, ms: number) => void;
};

/** What a `TellingScroll` offers to all that it holds. */
export const TellingScrollContext = createContext<Telling | null>(null);

/** Null where nothing around it scrolls by itself. */
export const useTellingScroll = () => useContext(TellingScrollContext);

/** How far a `TellingScroll` has moved, for what is drawn by it. */
export const ScrolledContext = createContext<Animated.Value | null>(null);
