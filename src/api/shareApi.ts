import type {
  ShareDraftAnswer,
  ShareDraftRequest,
  ShareUpload,
  ShareUploadAnswer,
} from '@/contract/share';
import { apiRequest } from './apiRequest';

export const shareApi = {
  getShareDraft: (request: ShareDraftRequest, signal?: AbortSignal) =>
    apiRequest<ShareDraftAnswer>('/v1/share/draft', { method: 'POST', json: request, signal }),
  uploadShare: (upload: ShareUpload, signal?: AbortSignal) =>
    apiRequest<ShareUploadAnswer>('/v1/share', { method: 'POST', json: upload, signal }),
};
