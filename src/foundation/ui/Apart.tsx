import { usePathname } from 'expo-router';
import { Children, type ReactNode } from 'react';
import { Boundary } from './Boundary';

/**
 * Gives each child its own error boundary, so that one failure does not hide its siblings. Retries
 * when the route changes.
 */
export function Apart({ children }: { children: ReactNode }) {
  const path = usePathname();
  return Children.map(children, (child) => <Boundary attempt={path}>{child}</Boundary>);
}
