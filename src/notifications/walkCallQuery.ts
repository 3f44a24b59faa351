import { queryOptions } from '@tanstack/react-query';
import { accountApi } from '@/api/accountApi';

export const WALK_CALL_QUERY_KEY = ['walk-call'] as const;

export const walkCallQueryOptions = queryOptions({
  queryKey: WALK_CALL_QUERY_KEY,
  queryFn: accountApi.getWalkCall,
  staleTime: 300_000,
});
