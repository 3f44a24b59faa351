import {
  createContext,
  type ReactNode,
  type RefCallback,
  useContext,
  useEffect,
  useState,
} from 'react';
import type { HostInstance } from 'react-native';
import { accessibility } from '@/platform/accessibility/accessibility';
import { latestKey } from './keyFocus';

const TitlePlace = createContext<RefCallback<HostInstance> | undefined>(undefined);

/** For whatever is drawn as a heading. Outside of a sheet or window it does nothing. */
export const useTitlePlace = () => useContext(TitlePlace);

type Props = {
  /** False while the window is not on the screen yet. */
  shown?: boolean;
  children: ReactNode;
};

/**
 * Around all that opens over a screen: leads a screen reader and the keyboard to its first heading, and
 * back to the key that opened it.
 */
export function TitleFocus({ shown = true, children }: Props) {
  const [title] = useState(createTitle);
  const [opener] = useState(latestKey);

  useEffect(() => {
    if (!shown) return;
    accessibility.focus(title.first);
    return () => accessibility.focus(() => opener?.current ?? null);
  }, [shown, title, opener]);

  return <TitlePlace value={title.place}>{children}</TitlePlace>;
}

function createTitle() {
  const headings: HostInstance[] = [];
  return {
    first: () => headings[0] ?? null,
    place: (heading: HostInstance | null) => {
      if (!heading) return;
      headings.push(heading);
      return () => void headings.splice(headings.indexOf(heading), 1);
    },
  };
}
