import { type Href, useFocusEffect, useRouter } from 'expo-router';
import { useCallback } from 'react';

/** Leads on to one of the tabs. They stay the ones that are open: a redirect would open them again. */
export function LeadTo({ href }: { href: Href }) {
  const router = useRouter();
  useFocusEffect(useCallback(() => router.dismissTo(href), [router, href]));
  return null;
}

export const LeadHome = () => <LeadTo href="/" />;
