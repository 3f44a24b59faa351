import type { Card } from '../../src/contract/card.ts';
import type { Game } from '../game.ts';
import { creatureCard } from '../play/cards.ts';
import { genera } from '../world/genera.ts';
import { layerById } from '../world/layers.ts';

/** A complete card of every creature, to compare them side by side. */
export const worldCards = (game: Game): Card[] =>
  genera.map((genus, i) =>
    creatureCard(
      { game, lang: 'en', now: game.now() },
      {
        id: genus.id,
        taxonId: genus.id,
        kind: i % 3 === 0 ? 'INFERRED' : 'CONFIRMED',
        lat: genus.site.lat,
        lng: genus.site.lng,
        siteId: null,
        copies: 12,
        firstFoundAt: new Date(0).toISOString(),
        lastFoundAt: new Date(0).toISOString(),
        finish: genus.tier,
        layerId: genus.layerId,
        environment: layerById(genus.layerId)!.rocks[0]!.environment,
        weather: null,
        moment: null,
        gift: null,
        parts: [],
        studyStep: 3,
        samples: [],
        received: [],
      },
    ),
  );
