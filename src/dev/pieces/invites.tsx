import type { ReactElement } from 'react';
import { applyRedeemGift } from '@/api/stores/inviteGiftStore';
import { wardrobeLook } from '@/api/testing/records';
import type { InviteAnswer, InviteGift } from '@/contract/invites';
import type { CodeError } from '@/social/invites/enteredCode';
import { InviteCodeSheet } from '@/social/invites/InviteCodeSheet';
import { InviteGiftScreen } from '@/social/invites/InviteGiftScreen';
import { InviteScreen } from '@/social/invites/InviteScreen';
import { openInviteCodeSheet } from '@/social/invites/inviteCodeSheetStore';
import { Case } from '../Case';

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

const answer: InviteAnswer = {
  codeDisplay: 'K7M-4PX',
  link: 'https://example.com/i/K7M4PX',
  pair: { friend: forFriend, host: { ...forHost, owned: false } },
  friendsCount: 3,
  hasNew: false,
  name: 'Inquisitive Archaeopteryx',
};

const invite = (its?: InviteAnswer) => (
  <Case answers={its && { 'GET /v1/me/invite': its }}>
    <InviteScreen />
  </Case>
);

const gift = (its: Omit<InviteGift, 'id'>) => (
  <Case prepare={() => applyRedeemGift({ ...its, id: 'gift' })}>
    <InviteGiftScreen />
  </Case>
);

const codeEntry = (prefill?: string, refusal?: CodeError) => (
  <Case prepare={() => openInviteCodeSheet({ prefill, refusal })}>
    <InviteCodeSheet />
  </Case>
);

/** Invites, their rewards, and the screen for entering a friend's code. */
export const invites: Record<string, ReactElement> = {
  invite: invite(answer),
  owned: invite({ ...answer, pair: { friend: forFriend, host: forHost }, friendsCount: 1 }),
  offline: invite(),
  friendGift: gift({ role: 'friend', fromName: 'Amber Heron', look: forFriend, hostGotLook: true }),
  hostGift: gift({ role: 'host', fromName: null, look: forHost }),
  code: codeEntry(),
  refused: codeEntry('K7M-4PX', 'tooLate'),
};
