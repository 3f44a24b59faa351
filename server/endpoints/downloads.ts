import { manifestOf, packageNamed } from '../dev/madeUpPackages.ts';
import { ApiFault } from '../http/apiFault.ts';
import { publicPage } from '../http/endpoint.ts';
import { FileAnswer } from '../http/fileAnswer.ts';

/** The part of the download site that the simulated phone in the browser needs. */
export const downloadEndpoints = [
  publicPage('/downloads/latest.json', ({ game }) =>
    game.offeredPackage ? manifestOf(game.offeredPackage) : {},
  ),
  publicPage('/downloads/:file', ({ game, params }) => {
    const bytes = game.offeredPackage && packageNamed(params.file, game.offeredPackage);
    if (!bytes) throw new ApiFault(404, 'NOT_FOUND');
    return new FileAnswer('application/vnd.android.package-archive', bytes, 0);
  }),
];
