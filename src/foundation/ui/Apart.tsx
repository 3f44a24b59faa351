import { usePathname } from 'expo-router';
import { Children, type ReactNode } from 'react';
import { Boundary } from './Boundary';

/**
 * Around what stands side by side: a child that cannot be drawn is missing, and the others stay. It has
 * another try when the player comes to another screen.
 */
export function Apart({ children }: { children: ReactNode }) {
  const path = usePathname();
  return Children.map(children, (child) => <Boundary attempt={path}>{child}</Boundary>);
}
