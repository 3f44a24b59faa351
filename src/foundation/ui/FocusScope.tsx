import {
  createContext,
  type ReactNode,
  type RefObject,
  useContext,
  useEffect,
  useRef,
  useState,
} from 'react';
import type { HostInstance } from 'react-native';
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
  const [titles] = useState(createTitles);
  const [opener] = useState(latestPressed);
  useEffect(registerOverlay, []);

  useEffect(() => {
    if (!shown) return;
    titles.open();
    return () => accessibility.focus(() => opener?.current ?? null);
  }, [shown, titles, opener]);

  return <Titles value={titles.register}>{children}</Titles>;
}

function createTitles() {
  const headings: Drawn[] = [];
  let isOpen = false;
  const focus = () => accessibility.focus(() => headings[0]?.current ?? null);
  return {
    open: () => {
      isOpen = true;
      focus();
    },
    register: (heading: Drawn) => {
      headings.push(heading);
      // Also focus a title that is mounted later, or remounted.
      if (isOpen && headings.length === 1) focus();
      return () => void headings.splice(headings.indexOf(heading), 1);
    },
  };
}
