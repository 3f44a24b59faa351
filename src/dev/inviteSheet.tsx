import { type ReactNode, useState } from 'react';
import { INVITE_QUERY_KEY } from '@/api/inviteQuery';
import { QueryProvider } from '@/api/QueryProvider';
import { queryClient } from '@/api/queryClient';
import { applyRedeemGift, getInviteGifts, takeInviteGift } from '@/api/stores/inviteGiftStore';
import { applyScannerState } from '@/api/stores/scannerStore';
import { scanner, wardrobeLook } from '@/api/testing/records';
import type { InviteAnswer, InviteGift } from '@/contract/invites';
import { useSession } from '@/session/sessionStore';
import type { CodeError } from '@/social/invites/enteredCode';
import { InviteCodeSheet } from '@/social/invites/InviteCodeSheet';
import { InviteGiftScreen } from '@/social/invites/InviteGiftScreen';
import { InviteScreen } from '@/social/invites/InviteScreen';
import { useInviteCodeSheet } from '@/social/invites/inviteCodeSheetStore';
import { useSample } from './samples';

const forFriend = wardrobeLook('meadow', {
  name: 'Spring meadow',
  tokens: {
    face: '#1f4d3a',
    disc: '#2f6b50',
    ink: '#eafff2',
    seamStops: ['#f2c14e', '#7bd88f'],
    seamRepeat: 4,
  },
  condition: { kind: 'inviteFriend' },
});
const forHost = wardrobeLook('compass', {
  name: 'Brass compass',
  place: 'sticker',
  tokens: { fill: '#e0a83c', ink: '#231e19', glyph: 'mci:compass' },
  condition: { kind: 'inviteHost' },
});

const invite: InviteAnswer = {
  codeDisplay: 'K7M-4PX',
  link: 'https://example.com/i/K7M4PX',
  pair: { friend: forFriend, host: { ...forHost, owned: false } },
  friendsCount: 3,
  hasNew: false,
  name: 'Inquisitive Archaeopteryx',
};

/** As an account whose answer the phone knows, or that has never had one. */
function Invite({ known }: { known: InviteAnswer | null }) {
  useState(() => {
    useSession.setState({ accessToken: 'case', accountKind: 'account' });
    for (const lang of ['en', 'ru']) {
      if (known) queryClient.setQueryData([...INVITE_QUERY_KEY, lang], known);
      else queryClient.removeQueries({ queryKey: INVITE_QUERY_KEY });
    }
  });
  return <InviteScreen />;
}

function Gift({ gift }: { gift: Omit<InviteGift, 'id'> }) {
  useState(() => {
    applyScannerState(scanner(1240), 0);
    for (const { id } of getInviteGifts()) takeInviteGift(id);
    applyRedeemGift({ ...gift, id: String(Math.random()) });
  });
  return <InviteGiftScreen />;
}

function CodeEntry({
  prefill = '',
  refusal = null,
}: {
  prefill?: string;
  refusal?: CodeError | null;
}) {
  useState(() => useInviteCodeSheet.setState({ openId: 1, prefill, refusal }));
  return <InviteCodeSheet />;
}

const samples: Record<string, () => ReactNode> = {
  invite: () => <Invite known={invite} />,
  owned: () => (
    <Invite known={{ ...invite, pair: { friend: forFriend, host: forHost }, friendsCount: 1 }} />
  ),
  unknown: () => <Invite known={null} />,
  friendGift: () => (
    <Gift gift={{ role: 'friend', fromName: 'Amber Heron', look: forFriend, hostGotLook: true }} />
  ),
  hostGift: () => <Gift gift={{ role: 'host', fromName: null, look: forHost }} />,
  code: () => <CodeEntry />,
  refused: () => <CodeEntry prefill="K7M-4PX" refusal="tooLate" />,
};
const names = Object.keys(samples);

/** Invites, what they bring, and where a friend's code is entered: `?sample=code`. */
export function InviteSheet() {
  const [shown] = useSample(names);
  return <QueryProvider key={shown}>{samples[shown]?.()}</QueryProvider>;
}
