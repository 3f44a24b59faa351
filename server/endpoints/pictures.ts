import { fileEndpoint } from '../http/endpoint.ts';
import { FileAnswer } from '../http/fileAnswer.ts';
import { HttpError } from '../http/httpError.ts';
import { figurePng, figureSvg, type PictureSize } from '../pictures/silhouettes.ts';

export const pictureEndpoints = [
  fileEndpoint('/pictures/:file', ({ params }) => {
    const [, name = '', size] =
      params.file.match(/^(\w+)\.(?:svg|(small|medium|large)\.png)$/) ?? [];
    const bytes = size ? figurePng(name, size as PictureSize) : figureSvg(name);
    if (bytes === null) throw new HttpError(404, 'NOT_FOUND');
    return new FileAnswer(size ? 'image/png' : 'image/svg+xml', Buffer.from(bytes));
  }),
];
