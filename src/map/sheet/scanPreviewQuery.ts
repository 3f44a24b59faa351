import { queryOptions } from '@tanstack/react-query';
import { api } from '@/api/api';

/** The server's information about a place before any scan. Requested once for each place. */
export const scanPreviewQuery = ({ lat, lng }: { lat: number; lng: number }) =>
  queryOptions({
    queryKey: ['scanPreview', lat, lng],
    queryFn: () => api.getScanPreview(lat, lng),
    retry: false,
    staleTime: Number.POSITIVE_INFINITY,
  });
