import { albumName } from '@/cards/albumNames';
import type { AlbumReport } from '@/contract/album';
import type { InviteAnswer } from '@/contract/invites';
import type { Translate } from '@/i18n/translate';

/** The message that a friend receives. Mentions the player's album if it is not empty. */
export function buildInviteShareText(
  t: Translate,
  { link, codeDisplay: code }: Pick<InviteAnswer, 'link' | 'codeDisplay'>,
  album: Pick<AlbumReport, 'x' | 'y' | 'intervalKey' | 'envFilter'> | null | undefined,
): string {
  if (!album || album.x <= 0 || album.y <= 0) return t('invite.share.plain', { link, code });
  const { x: owned, y: total, intervalKey, envFilter } = album;
  return t('invite.share.withAlbum', {
    link,
    code,
    owned,
    total,
    album: albumName(t, intervalKey, envFilter),
  });
}
