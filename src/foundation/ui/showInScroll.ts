import { createContext, useContext } from 'react';
import type { Animated, HostInstance } from 'react-native';

/** Brings a view within the scroll into sight, in `ms`. */
export type ShowInScroll = (view: HostInstance | null, ms: number) => void;

/** What a `TellingScroll` offers to all that it holds. */
export const ShowInScrollContext = createContext<ShowInScroll | null>(null);

/** Null where nothing around it scrolls by itself. */
export const useShowInScroll = () => useContext(ShowInScrollContext);

/** How far a `TellingScroll` has moved, for what is drawn by it. */
export const ScrolledContext = createContext<Animated.Value | null>(null);
