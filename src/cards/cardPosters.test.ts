import type { Card } from '@/contract/card';
import { i18n } from '@/i18n/i18n';
import { cardPoster } from './cardPosters';

const met = {
  id: 'c',
  cardKey: 'k',
  rarity: 'COMMON',
  copies: 3,
  firstFoundAt: '2026-01-01T00:00:00Z',
  lastFoundAt: '2026-01-01T00:00:00Z',
  firstLat: null,
  firstLng: null,
  firstMapPointId: null,
} as const;

const place = {
  placeName: '',
  place: null,
  lat: 55.75,
  lng: -3.2,
  areal: 'PARK',
  environment: null,
  epoch: { topMa: 145, bottomMa: 163 },
  paleo: null,
  finds: null,
  sources: null,
} as const;
const site = {
  name: 'Old quarry',
  localized: { ru: 'Старый карьер' },
  kind: '',
  level: 'site',
} as const;

const rock: Card = {
  ...met,
  track: 'STRATUM',
  stratum: {
    epoch: { label: '', topMa: 145, bottomMa: 163 },
    rock: 'ls',
    rockKey: 'LIMESTONE',
    environment: 'MARINE_SHALLOW',
  },
};

describe('posters of rocks and places', () => {
  it.each([
    ['a rock', 'en', rock, { name: 'Limestone', subtitle: 'Shallow sea', kind: 'INFERRED' }],
    ['a rock', 'ru', rock, { name: 'Известняк' }],
    [
      'a named place',
      'ru',
      { ...met, track: 'PLACE', place: { ...place, place: site, finds: [] } },
      { name: 'Старый карьер', subtitle: '55.7500, -3.2000', placeGenera: 0 },
    ],
    [
      'a named place without a name in this language',
      'en',
      { ...met, track: 'PLACE', place: { ...place, place: site } },
      { name: 'Old quarry', placeGenera: null },
    ],
    [
      'a place without a name',
      'en',
      { ...met, track: 'PLACE', place },
      { name: 'Park · Jurassic', kind: 'CONFIRMED' },
    ],
  ] as [string, string, Card, object][])('%s (%s)', (_, lng, card, shown) => {
    const poster = cardPoster(i18n.getFixedT(lng), card, lng, 160);
    expect(poster).toMatchObject({ ...shown, track: card.track, copies: 3, finish: 'COMMON' });
    expect(poster.era.code).toBe('J');
  });
});
