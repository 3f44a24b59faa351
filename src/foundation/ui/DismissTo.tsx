import { type Href, useFocusEffect, useRouter } from 'expo-router';
import { useCallback } from 'react';

/** Returns to a tab with `router.dismissTo`. A `<Redirect>` would mount all tabs a second time. */
export function DismissTo({ href }: { href: Href }) {
  const router = useRouter();
  useFocusEffect(useCallback(() => router.dismissTo(href), [router, href]));
  return null;
}

export const DismissToMap = () => <DismissTo href="/" />;
