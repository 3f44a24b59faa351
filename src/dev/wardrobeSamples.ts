import { badge, wardrobeLook } from '@/api/testing/records';
import type { Badge } from '@/contract/badges';
import type { LooksAnswer } from '@/contract/looks';

const counted = { maxGrade: 3, thresholds: [1, 5, 15] };

/** One of every kind that the list may hold, also of one that the app does not know. */
export const sampleBadges: Badge[] = [
  badge('firstCard', { grade: 1, maxGrade: 1, thresholds: [1], progress: 1, nextThreshold: null }),
  badge('walker', {
    grade: 2,
    maxGrade: 5,
    thresholds: [1, 5, 20, 50, 100],
    progress: 12.456,
    nextThreshold: 20,
    unit: 'km',
    isNew: true,
  }),
  badge('reader', {
    grade: 4,
    maxGrade: 7,
    thresholds: [3, 10, 30, 75, 150, 300, 600],
    progress: 112,
    nextThreshold: 150,
  }),
  badge('loyalty', { ...counted, grade: 3, progress: 15, nextThreshold: null }),
  badge('newGround', { ...counted, progress: 0, nextThreshold: 1 }),
  badge('twelveMonths', { ...counted, grade: 1, progress: 2, nextThreshold: 5 }),
  badge('afterRain', { ...counted, progress: 0, nextThreshold: 1 }),
  badge('aurora', { ...counted, grade: 1, progress: 2, nextThreshold: 5 }),
  badge('ofTomorrow', { ...counted, grade: 1, progress: 2, nextThreshold: 5 }),
  badge('hidden-101', { hidden: true }),
  badge('hidden', { hidden: true }),
];

const field = { face: '#231e19', disc: '#3b342d', ink: '#fbf5ea' };
const desert = {
  face: '#5a2318',
  disc: '#8c3a26',
  ink: '#ffe3cf',
  seamStops: ['#f04028', '#fd9a52'],
  seamRepeat: 4,
};
const starter = wardrobeLook('case', { name: 'Field case', tokens: field, worn: true });
const locked = { owned: false };

/** A look for every condition, also for one that the app does not know. */
export const sampleLooks: LooksAnswer = {
  looks: [
    starter,
    wardrobeLook('desert', {
      name: 'Red desert',
      tokens: desert,
      isNew: true,
      condition: { kind: 'level', level: 2 },
    }),
    wardrobeLook('sea', { ...locked, condition: { kind: 'level', level: 10 } }),
    wardrobeLook('snow', { ...locked, condition: { kind: 'season', month: 12 } }),
    wardrobeLook('week', { ...locked, condition: { kind: 'gift', giftId: 'newbieWeek' } }),
    wardrobeLook('rim', {
      name: 'Brass rim',
      place: 'frame',
      tokens: { rim: '#c9973f' },
      worn: true,
    }),
    wardrobeLook('ice', {
      ...locked,
      place: 'frame',
      condition: { kind: 'badge', badgeId: 'frost' },
    }),
    wardrobeLook('sun', {
      ...locked,
      place: 'frame',
      condition: { kind: 'event', eventId: 'eclipse' },
    }),
    wardrobeLook('friend', { ...locked, place: 'frame', condition: { kind: 'inviteFriend' } }),
    wardrobeLook('ammonite', {
      name: 'Ammonite',
      place: 'sticker',
      tokens: { fill: '#34b2c9', ink: '#0b1d22', glyph: 'mci:snail' },
    }),
    wardrobeLook('guide', { ...locked, place: 'sticker', condition: { kind: 'inviteHost' } }),
    wardrobeLook('later', {
      ...locked,
      place: 'sticker',
      condition: { kind: 'ofTomorrow' } as never,
    }),
  ],
  deviceLook: {
    body: starter,
    frame: { id: 'rim', name: 'Brass rim', tokens: { rim: '#c9973f' } },
    sticker: null,
    hasNew: true,
  },
};

/** How the wardrobe begins. */
export const starterLooks: LooksAnswer = {
  ...sampleLooks,
  looks: sampleLooks.looks.map((look) =>
    look.condition.kind === 'starter' ? look : { ...look, owned: false, isNew: false },
  ),
  nextLevelLook: { level: 2 },
};
