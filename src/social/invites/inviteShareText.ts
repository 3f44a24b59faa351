import { albumName } from '@/cards/albumNames';
import type { AlbumReport } from '@/contract/album';
import type { InviteAnswer } from '@/contract/invites';
import type { Translate } from '@/i18n/translate';

/** What a friend is sent. An album that has begun to fill makes it the player's own. */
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
