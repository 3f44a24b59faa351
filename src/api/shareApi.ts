import type { ShareDraftRequest, ShareUpload } from '@/contract/share';
import { post } from './verbs';

export const shareApi = {
  getShareDraft: (request: ShareDraftRequest, signal?: AbortSignal) =>
    post('/v1/share/draft', { body: request, signal }),
  uploadShare: (upload: ShareUpload, signal?: AbortSignal) =>
    post('/v1/share', { body: upload, signal }),
};
