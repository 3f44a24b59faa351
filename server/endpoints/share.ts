import { z } from 'zod';
import { type AppLang, languages } from '../../src/contract/languages.ts';
import type { ShareDraftRequest, ShareUpload } from '../../src/contract/share.ts';
import { endpoint, fileEndpoint, type PlayerCall } from '../http/endpoint.ts';
import { FileAnswer } from '../http/fileAnswer.ts';
import { HttpError } from '../http/httpError.ts';
import { jpegSize } from '../pictures/jpegSize.ts';
import { catchUp } from '../play/catchUp.ts';
import { siteOf } from '../play/requestContext.ts';
import { shareDraft } from '../play/shareDraft.ts';
import { sharedPageHtml } from './sharedPageHtml.ts';

const poster = { width: 1080, height: 1350, maxBytes: 2 * 1024 * 1024 };
const otherFieldsBytes = 4096;

const cardId = z.string().max(100);
const locale = z.enum(languages);

/** Everything that can be shared, with additional fields for the endpoint. */
const shareOf = <Fields extends z.ZodRawShape>(fields: Fields) =>
  z.discriminatedUnion('source', [
    z.strictObject({ source: z.literal(['scan', 'card']), cardId, ...fields }),
    z.strictObject({
      source: z.literal('album'),
      albumId: z.string().max(200),
      volume: z.int().min(1),
      ...fields,
    }),
    z.strictObject({ source: z.literal('week'), ...fields }),
  ]);

/** The poster shows the server's host name only if people could type it. */
function domainOf(host: string | undefined): string | null {
  const { hostname, port } = new URL(siteOf(host));
  const isName = /[a-z]$/i.test(hostname) && hostname.includes('.') && port === '';
  return isName && !hostname.endsWith('.localhost') ? hostname : null;
}

type Wanted = { locale: AppLang } & Parameters<typeof shareDraft>[1];

function draftFor(call: PlayerCall, wanted: Wanted) {
  const draft = shareDraft({ ...catchUp(call), lang: wanted.locale }, wanted);
  const key = {
    playerId: call.player.id,
    thing: draft.thing,
    variant: draft.variantKey,
    locale: wanted.locale,
  };
  const site = siteOf(call.headers.host);
  const linkTo = (id: string) => ({ link: `${site}/shared/${id}` });
  const known = call.game.sharedPages.find(key);
  return { draft, key, linkTo, fallbackLink: `${site}/`, existing: known ? linkTo(known) : null };
}

/** Decodes the image. Throws if it is too large, or not a poster. */
function posterIn(image: string, fallbackLink: string): Buffer {
  const bytes = Buffer.from(image, 'base64');
  if (bytes.length > poster.maxBytes) throw new HttpError(413, 'IMAGE_TOO_LARGE', { fallbackLink });
  const size = jpegSize(bytes);
  if (size?.width !== poster.width || size.height !== poster.height) {
    throw new HttpError(400, 'BAD_IMAGE', { fallbackLink });
  }
  return bytes;
}

export const shareEndpoints = [
  endpoint(
    'POST /v1/share/draft',
    (call) => {
      const { draft, existing, fallbackLink } = draftFor(call, call.body);
      const { thing, title, ...said } = draft;
      return {
        ...said,
        existing,
        fallbackLink,
        locale: call.body.locale,
        domain: domainOf(call.headers.host),
      };
    },
    { body: shareOf({ locale }) satisfies z.ZodType<ShareDraftRequest> },
  ),

  endpoint(
    'POST /v1/share',
    (call) => {
      const { image, variantKey, ...wanted } = call.body;
      const { draft, key, linkTo, existing, fallbackLink } = draftFor(call, wanted as Wanted);
      // The card has changed since the draft, so the poster is outdated.
      if (variantKey !== draft.variantKey)
        throw new HttpError(409, 'SHARE_CHANGED', { fallbackLink });
      const bytes = posterIn(image, fallbackLink);
      // The response to an earlier upload may have been lost.
      if (existing) return existing;
      return linkTo(call.game.sharedPages.add({ ...key, title: draft.title }, bytes));
    },
    {
      body: shareOf({
        locale,
        variantKey: z.string().max(100),
        image: z.string(),
      }) satisfies z.ZodType<ShareUpload>,
      maxBodyBytes: Math.ceil(poster.maxBytes / 3) * 4 + otherFieldsBytes,
    },
  ),

  fileEndpoint('/shared/:pageId', ({ game, params, headers }) => {
    const page = game.sharedPages.page(params.pageId);
    if (!page) throw new HttpError(404, 'NOT_FOUND');
    const html = sharedPageHtml(
      page,
      `${siteOf(headers.host)}/shared/${page.id}/poster.jpg`,
      poster,
    );
    return new FileAnswer('text/html; charset=utf-8', Buffer.from(html));
  }),
  fileEndpoint('/shared/:pageId/poster.jpg', ({ game, params }) => {
    const picture = game.sharedPages.picture(params.pageId);
    if (!picture) throw new HttpError(404, 'NOT_FOUND');
    return new FileAnswer('image/jpeg', picture);
  }),
];
