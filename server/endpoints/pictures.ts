import { fileEndpoint } from '../http/endpoint.ts';
import { FileAnswer } from '../http/fileAnswer.ts';
import { HttpError } from '../http/httpError.ts';
import { figurePng, figureSvg } from '../pictures/silhouettes.ts';

export const pictureEndpoints = [
  fileEndpoint('/pictures/:file', ({ params }) => {
    const [, name = '', form] = params.file.match(/^(\w+)\.(svg|small\.png|large\.png)$/) ?? [];
    const isVector = form === 'svg';
    const bytes = isVector
      ? figureSvg(name)
      : figurePng(name, form === 'small.png' ? 'small' : 'large');
    if (bytes === null) throw new HttpError(404, 'NOT_FOUND');
    return new FileAnswer(isVector ? 'image/svg+xml' : 'image/png', Buffer.from(bytes));
  }),
];
