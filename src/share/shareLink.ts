import type { ShareDraftAnswer } from '@/contract/share';

export type UploadOutcome = { ok: true; link: string } | { ok: false; fallbackLink: string | null };

type Draft = Pick<ShareDraftAnswer, 'existing' | 'fallbackLink'>;

export const shareNeedsUpload = ({ existing }: Draft): boolean => !existing;

/** The link to the poster's page, or else the best fallback from the server. */
export function shareLinkOf(draft: Draft, upload: UploadOutcome | null): string {
  if (draft.existing) return draft.existing.link;
  if (upload?.ok) return upload.link;
  return upload?.fallbackLink || draft.fallbackLink;
}
