import { manifestOf, packageNamed } from '../dev/madeUpPackages.ts';
import { fileEndpoint } from '../http/endpoint.ts';
import { FileAnswer } from '../http/fileAnswer.ts';
import { HttpError } from '../http/httpError.ts';

/** The part of the download site that the simulated phone in the browser needs. */
export const downloadEndpoints = [
  fileEndpoint('/downloads/latest.json', ({ game }) =>
    game.offeredPackage ? manifestOf(game.offeredPackage) : {},
  ),
  fileEndpoint('/downloads/:file', ({ game, params }) => {
    const bytes = game.offeredPackage && packageNamed(params.file, game.offeredPackage);
    if (!bytes) throw new HttpError(404, 'NOT_FOUND');
    return new FileAnswer('application/vnd.android.package-archive', bytes, 0);
  }),
];
