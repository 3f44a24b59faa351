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
import { layOver } from '@/foundation/laidOverStore';
import { accessibility } from '@/platform/accessibility/accessibility';
import { latestKey } from './keyFocus';

type Drawn = RefObject<HostInstance | null>;
type Register = (heading: Drawn) => () => void;

const Titles = createContext<Register | null>(null);

/** The reference for whatever is drawn as a heading: the first one in a sheet or window is its title. */
export function useTitlePlace(): Drawn {
  const place = useRef<HostInstance>(null);
  const register = useContext(Titles);
  useEffect(() => register?.(place), [register]);
  return place;
}

type Props = {
  /** False while the window is not on the screen yet. */
  shown?: boolean;
  children: ReactNode;
};

/**
 * Around all that opens over a screen: leads a screen reader and the keyboard to its title, and back to the
 * key that opened it.
 */
export function TitleFocus({ shown = true, children }: Props) {
  const [titles] = useState(createTitles);
  const [opener] = useState(latestKey);
  useEffect(layOver, []);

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
      // A title that comes late, or is drawn anew, has the focus all the same.
      if (isOpen && headings.length === 1) focus();
      return () => void headings.splice(headings.indexOf(heading), 1);
    },
  };
}
