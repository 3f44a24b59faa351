import { queryOptions } from '@tanstack/react-query';
import { api } from '@/api/api';
import type { LatLng } from '@/contract/calls';
import type { AppLang } from '@/i18n/language';

/** The server's information about a place before any scan. Requested once in each language. */
export const scanPreviewQuery = ({ lat, lng }: LatLng, lang: AppLang) =>
  queryOptions({
    queryKey: ['scanPreview', lat, lng, lang],
    queryFn: () => api.getScanPreview(lat, lng),
    retry: false,
    staleTime: Number.POSITIVE_INFINITY,
  });
