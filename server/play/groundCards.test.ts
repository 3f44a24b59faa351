import { newSave } from '../store/saveTable.ts';
import { sitesNear } from '../world/sites.ts';
import { receiveGroundCard } from './finds.ts';
import { groundCard, rockCardKey } from './groundCards.ts';
import type { RequestContext } from './requestContext.ts';

test('the card of a rock has the environment of the ground where it was found', () => {
  const now = new Date('2026-05-01T00:00:00.000Z');
  const berlin = { lat: 52.52, lng: 13.405 };
  for (const { site } of sitesNear(berlin, 12_000, 3000)) {
    if (!site.ground) continue;
    const save = newSave(now.toISOString(), { adj: 'amber', noun: 'heron' });
    const context = { save, now } as RequestContext;
    const card = receiveGroundCard(context, 'STRATUM', rockCardKey(site.ground), site, site.id)!;
    const { rockKey, environment, lithology: rock } = site.ground.rock;
    expect(groundCard(context, card).stratum).toMatchObject({ rockKey, environment, rock });
  }
});
