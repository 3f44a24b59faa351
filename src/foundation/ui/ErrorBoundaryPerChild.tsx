import { usePathname } from 'expo-router';
import { Children, type ReactNode } from 'react';
import { ErrorBoundary } from './ErrorBoundary';

/**
 * Gives each child its own error boundary, so that one failure does not hide its siblings. Retries
 * when the route changes.
 */
export function ErrorBoundaryPerChild({ children }: { children: ReactNode }) {
  const path = usePathname();
  return Children.map(children, (child) => <ErrorBoundary resetKey={path}>{child}</ErrorBoundary>);
}
