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
type Find = () => HostInstance | null;

const Titles = createContext<Register | null>(null);

/** Returns the ref for a heading. The first heading in a sheet or modal is its title. */
export function useTitleRef(): Drawn {
  const place = useRef<HostInstance>(null);
  const register = useContext(Titles);
  useEffect(() => register?.(place), [register]);
  return place;
}

type Scope = ReturnType<typeof createScope>;

/** The open screens and overlays, topmost last. */
const openScopes: Scope[] = [];

/**
 * Wraps the title of a screen. Moves the screen reader's focus there, and back to the button that
 * opened the screen when it closes. Inside an overlay, it is the overlay's title.
 */
export function ScreenTitle({ children }: { children: ReactNode }) {
  const overlay = useContext(Titles);
  const [screen] = useState(() => createScope(focusScreen));
  useEffect(() => {
    if (overlay) return;
    screen.open();
    return () => void screen.close();
  }, [overlay, screen]);
  return <Titles value={overlay ?? screen.register}>{children}</Titles>;
}

function focusScreen(target: Find): void {
  waitForFocus();
  accessibility.focusScreen(target);
}

type Props = {
  /** False until the modal is visible. */
  shown?: boolean;
  children: ReactNode;
};

/**
 * Wraps every overlay. Moves the focus of screen readers and keyboard to its title, and back to the
 * button that opened it when it closes.
 */
export function FocusScope({ shown = true, children }: Props) {
  const [overlay] = useState(() => createScope(accessibility.focus));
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
    overlay.open();
    return () => {
      const top = overlay.close();
      if (top !== overlay) restoreFocus.current?.(top.title);
    };
  }, [shown, overlay]);

  return <Titles value={overlay.register}>{children}</Titles>;
}

function createScope(focus: (target: Find) => void) {
  const headings: Drawn[] = [];
  const button = latestPressed();
  const below = openScopes.at(-1);
  let isOpen = false;
  const title: Find = () => headings[0]?.current ?? null;
  // The button may be gone, and the screen or overlay that contained it too.
  const opener: Find = () => button?.current ?? below?.title() ?? below?.opener() ?? null;
  const scope = {
    title,
    opener,
    open: () => {
      isOpen = true;
      openScopes.push(scope);
      if (headings.length > 0) focus(title);
    },
    /**
     * Moves the focus back to the opener, unless another screen or overlay is on top. Returns the
     * topmost scope.
     */
    close: () => {
      const top = openScopes.at(-1) ?? scope;
      openScopes.splice(openScopes.indexOf(scope), 1);
      if (top === scope) focus(opener);
      return top;
    },
    register: (heading: Drawn) => {
      headings.push(heading);
      // Also focus a title that is mounted later, or remounted.
      if (isOpen && headings.length === 1) focus(title);
      return () => void headings.splice(headings.indexOf(heading), 1);
    },
  };
  return scope;
}
