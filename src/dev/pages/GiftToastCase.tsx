import { useRouter } from 'expo-router';
import { useCallback, useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { useToastStore } from '@/foundation/toastStore';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { devGiftToast } from '../cases/giftToastCases';
import { ShowcasePage } from '../ShowcasePage';

/** A toast about a gift on the map. A press opens the case of that gift. */
export function GiftToastCase({ name }: { name: string }) {
  const { t } = useTranslation();
  const router = useRouter();
  const show = useCallback(() => {
    const toast = devGiftToast(name, t);
    if (!toast) return;
    const onPress = () => router.push(toast.href);
    useToastStore.getState().show(toast.message, 'plain', { icon: 'gift', onPress });
  }, [name, t, router]);
  useEffect(show, [show]);
  return (
    <ShowcasePage title={name}>
      <KeyButton variant="secondary" label="Ещё раз" onPress={show} />
    </ShowcasePage>
  );
}
