import type { Translate } from '@/i18n/translate';
import { DEV_GIFT_CODE } from './giftOpenCases';
import { DEV_GIFT_FROM } from './sampleNames';

export const DEV_GIFT_TOAST_CASES = ['toastOpened', 'toastOpenedMany', 'toastIncoming'] as const;

/** A toast about a gift, and the URL that it opens. */
export function devGiftToast(
  caseId: string,
  t: Translate,
): { message: string; href: string } | null {
  const name = DEV_GIFT_FROM;
  switch (caseId) {
    case 'toastOpened':
      return {
        message: t('gifts.toast.opened', { name, result: t('gifts.toast.result.newCell') }),
        href: '/friends?giftCase=friendSheet',
      };
    case 'toastOpenedMany':
      return {
        message: t('gifts.toast.openedMany', { count: 3 }),
        href: '/friends?giftCase=friendsList',
      };
    case 'toastIncoming':
      return {
        message: t('gifts.toast.incoming', { name }),
        href: `/gift/${DEV_GIFT_CODE}?giftCase=openBox`,
      };
    default:
      return null;
  }
}
