import {
  createContext,
  type ReactNode,
  type RefObject,
  useContext,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import type { HostInstance } from 'react-native';
import { waitForFocus } from '@/foundation/announce';
import { registerOverlay } from '@/foundation/openOverlaysStore';
import { accessibility } from '@/platform/accessibility/accessibility';
import { latestPressed } from './lastPressed';

type Drawn = RefObject<HostInstance | null>;
type Register = (heading: Drawn) => () => void;

const Titles = createContext<Register | null>(null);

/** Returns the ref for a heading. The first heading in a sheet or modal is its title. */
export function useTitleRef(): Drawn {
  const place = useRef<HostInstance>(null);
  const register = useContext(Titles);
  useEffect(() => register?.(place), [register]);
  return place;
}

function startAt(place: { readonly current: HostInstance | null }) {
  waitForFocus();
  accessibility.focusScreen(() => place.current);
}

/**
 * Wraps the title of a screen: the first heading receives the screen reader's focus when the screen
 * opens. Inside an overlay, it is the overlay's title.
 */
export function ScreenTitle({ children }: { children: ReactNode }) {
  const overlay = useContext(Titles);
  const [register] = useState((): Register => {
    let isKnown = false;
    return (heading) => {
      if (!isKnown) startAt(heading);
      isKnown = true;
      return () => {};
    };
  });
  return <Titles value={overlay ?? register}>{children}</Titles>;
}

type Props = {
  /** False until the modal is visible. */
  shown?: boolean;
  children: ReactNode;
};

type Find = () => HostInstance | null;

/** The open overlays, topmost last. */
const openOverlays: { title: Find; opener: Find }[] = [];

/**
 * Wraps every overlay. Moves the focus of screen readers and keyboard to its title, and back to the
 * button that opened it when it closes.
 */
export function FocusScope({ shown = true, children }: Props) {
  const [overlay] = useState(createOverlay);
  useEffect(registerOverlay, []);

  const restoreFocus = useRef<ReturnType<typeof accessibility.keepFocus>>(null);
  // Layout effects are cleaned up before React removes the elements, and the focus with them.
  useLayoutEffect(
    () => () => {
      restoreFocus.current = accessibility.keepFocus();
    },
    [],
  );
  useEffect(() => {
    if (!shown) return;
    openOverlays.push(overlay);
    overlay.open();
    return () => {
      const top = openOverlays.at(-1) ?? overlay;
      openOverlays.splice(openOverlays.indexOf(overlay), 1);
      if (top === overlay) accessibility.focus(overlay.opener);
      else restoreFocus.current?.(top.title);
    };
  }, [shown, overlay]);

  return <Titles value={overlay.register}>{children}</Titles>;
}

function createOverlay() {
  const headings: Drawn[] = [];
  const button = latestPressed();
  const below = openOverlays.at(-1);
  let isOpen = false;
  const title: Find = () => headings[0]?.current ?? null;
  // The button may be gone, and the overlay that contained it too.
  const opener: Find = () => button?.current ?? below?.title() ?? below?.opener() ?? null;
  return {
    title,
    opener,
    open: () => {
      isOpen = true;
      accessibility.focus(title);
    },
    register: (heading: Drawn) => {
      headings.push(heading);
      // Also focus a title that is mounted later, or remounted.
      if (isOpen && headings.length === 1) accessibility.focus(title);
      return () => void headings.splice(headings.indexOf(heading), 1);
    },
  };
}
