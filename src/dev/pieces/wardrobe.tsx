import type { ReactElement } from 'react';
import { badge, wardrobeLook } from '@/api/testing/records';
import { BadgeSheet } from '@/badges/BadgeSheet';
import { BadgesScreen } from '@/badges/BadgesScreen';
import { badgesSnapshotOf } from '@/badges/badgesShown';
import { rememberBadgesShown } from '@/badges/badgesShownStore';
import type { Badge } from '@/contract/badges';
import type { Look, LooksAnswer } from '@/contract/looks';
import { Screen } from '@/foundation/ui/Screen';
import { LooksScreen } from '@/looks/LooksScreen';
import { Case } from '../Case';
import { caseBadges } from '../cases/badgeCases';

const field = { face: '#231e19', disc: '#3b342d', ink: '#fbf5ea' };
const desert = {
  face: '#5a2318',
  disc: '#8c3a26',
  ink: '#ffe3cf',
  seamStops: ['#f04028', '#fd9a52'],
  seamRepeat: 4,
};
const starter = wardrobeLook('case', { name: 'Field case', tokens: field, worn: true });
const locked = (id: string, place: Look['place'], condition: Look['condition']) =>
  wardrobeLook(id, { owned: false, place, condition });

/** Looks with every condition, including one that this app version does not know. */
const allLooks: LooksAnswer = {
  looks: [
    starter,
    wardrobeLook('desert', {
      name: 'Red desert',
      tokens: desert,
      isNew: true,
      condition: { kind: 'level', level: 2 },
    }),
    locked('sea', 'body', { kind: 'level', level: 10 }),
    locked('snow', 'body', { kind: 'season', month: 12 }),
    locked('week', 'body', { kind: 'gift', giftId: 'newbieWeek' }),
    wardrobeLook('rim', {
      name: 'Brass rim',
      place: 'frame',
      tokens: { rim: '#c9973f' },
      worn: true,
    }),
    locked('ice', 'frame', { kind: 'badge', badgeId: 'frost' }),
    locked('sun', 'frame', { kind: 'event', eventId: 'eclipse' }),
    locked('friend', 'frame', { kind: 'inviteFriend' }),
    wardrobeLook('ammonite', {
      name: 'Ammonite',
      place: 'sticker',
      tokens: { fill: '#34b2c9', ink: '#0b1d22', glyph: 'mci:snail' },
    }),
    locked('guide', 'sticker', { kind: 'inviteHost' }),
    locked('later', 'sticker', { kind: 'ofTomorrow' } as never),
  ],
  deviceLook: {
    body: starter,
    frame: { id: 'rim', name: 'Brass rim', tokens: { rim: '#c9973f' } },
    sticker: null,
    hasNew: true,
  },
};

/** The looks of a new player. */
const starterLooks: LooksAnswer = {
  ...allLooks,
  looks: allLooks.looks.map((look) =>
    look.condition.kind === 'starter' ? look : { ...look, owned: false, isNew: false },
  ),
  nextLevelLook: { level: 2 },
};

/** Badges from the server. `shown` is the list that the player has last seen. */
const badges = (list: Badge[], shown = list) => (
  <Case
    answers={{ 'GET /v1/badges': { badges: list } }}
    prepare={() => rememberBadgesShown(badgesSnapshotOf(shown, 5))}
  >
    <Screen>
      <BadgesScreen />
    </Screen>
  </Case>
);

const looks = (answer: LooksAnswer) => (
  <Case answers={{ 'GET /v1/looks': answer }}>
    <LooksScreen />
  </Case>
);

const walker = badge('walker', { grade: 1, progress: 12.456, nextThreshold: 50, unit: 'km' });

/** The list of badges, and the scanner's looks. */
export const wardrobe: Record<string, ReactElement> = {
  badges: badges(caseBadges),
  risen: badges(
    caseBadges,
    caseBadges.map((each) => ({ ...each, grade: Math.max(0, each.grade - 1) })),
  ),
  allEarned: badges(
    caseBadges.map((each) => ({
      ...each,
      grade: each.hidden ? 0 : each.maxGrade,
      nextThreshold: null,
    })),
  ),
  noBadges: badges([]),
  badgesOffline: (
    <Case>
      <Screen>
        <BadgesScreen />
      </Screen>
    </Case>
  ),
  badge: (
    <Case>
      <BadgeSheet badge={walker} onClose={() => {}} />
    </Case>
  ),
  looks: looks(allLooks),
  firstLooks: looks(starterLooks),
};
