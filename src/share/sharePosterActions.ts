import { Image } from 'react-native';
import { api } from '@/api/api';
import { ApiError } from '@/api/apiErrors';
import { resolveAssetUrl } from '@/cards/assetUrls';
import { notePictureSeen } from '@/cards/seenPictures';
import type { ShareDraftAnswer, ShareRequest } from '@/contract/share';
import { sceneOver } from '@/foundation/sceneStore';
import { logWalk } from '@/foundation/walkLog';
import { i18n } from '@/i18n/i18n';
import { useLocaleStore } from '@/i18n/localeStore';
import { monotonicNow } from '@/platform/clock/clock';
import { device } from '@/platform/device/device';
import { readBase64 } from '@/platform/files/cacheFiles';
import { share as shareSheet } from '@/platform/share/share';
import { onPlayerChange } from '@/session/sessionStore';
import { posterReveal } from '@/tokens/posterTokens';
import { share } from '@/tokens/share';
import { requestShareCapture } from './shareCaptureStore';
import { type ShareCompositionProps, shareCompositionOf } from './shareCompositionProps';
import { shareLinkOf, shareNeedsUpload, type UploadOutcome } from './shareLink';
import { shareMessageOf } from './shareTexts';
import { withTimeout } from './withTimeout';

/** Maximum time from the press until the share sheet opens. */
const SHARE_DEADLINE_MS = 4000;
const SHARE_DRAFT_TIMEOUT_MS = 2000;
const SHARE_FIGURE_WAIT_MS = 2500;
/** Time reserved for the capture, after waiting for the silhouette. */
const SHARE_CAPTURE_RESERVE_MS = 500;
const leastCaptureMs = 400;
/** Time until Android's share sheet certainly covers the button. */
const SHARE_SHEET_COVERS_MS = 1000;
const settleMs = { plain: 80, withFigure: posterReveal.imageCrossfade + 200 };

type SharePlan = { message: string; picture: string | null };
/** A text from the calling screen, used if there is no poster. */
export type PlainShareText = () => string | null | undefined;

const loggedLetters = 80;
const startOf = (error: unknown) => String(error).slice(0, loggedLetters);
const errorTag = (error: unknown) =>
  error instanceof ApiError ? `${error.status} ${error.code ?? ''}` : startOf(error);
const logFailure = (step: string, error: unknown) =>
  logWalk('share', `${step} failed ${errorTag(error)}`);

/** Prepares everything for the share sheet. `ended` aborts it when another player signs in. */
function createFlow(request: ShareRequest, ended: AbortSignal) {
  const startedAt = monotonicNow();
  const leftMs = () => SHARE_DEADLINE_MS - (monotonicNow() - startedAt);

  /** If the silhouette loads too slowly, the poster shows the monogram instead. */
  async function withFigure(composition: ShareCompositionProps) {
    const { poster } = composition;
    const url = resolveAssetUrl(poster.silhouetteUrl);
    const limitMs = Math.min(SHARE_FIGURE_WAIT_MS, leftMs() - SHARE_CAPTURE_RESERVE_MS);
    // In browsers, `Image.prefetch` resolves to undefined.
    const load = async () => (await Image.prefetch(url ?? '')) !== false;
    const loaded = url !== null && (await withTimeout(limitMs, ended, load).catch(() => false));
    if (loaded) {
      // Renders it opaque. On slow phones, the capture would come before the end of its fade.
      notePictureSeen(url);
      return { composition, settle: settleMs.withFigure };
    }
    return {
      composition: { ...composition, poster: { ...poster, silhouetteUrl: null } },
      settle: settleMs.plain,
    };
  }

  async function pictureOf(drawn: ShareCompositionProps): Promise<string | null> {
    const { composition, settle } = await withFigure(drawn);
    const limitMs = Math.max(leftMs(), leastCaptureMs);
    try {
      return await withTimeout(limitMs, ended, () =>
        requestShareCapture(composition, settle, limitMs),
      );
    } catch (error) {
      logFailure('capture', error);
      return null;
    }
  }

  async function upload(picture: string, draft: ShareDraftAnswer): Promise<UploadOutcome> {
    const { locale, variantKey } = draft;
    try {
      const { link } = await withTimeout(leftMs(), ended, async (signal) => {
        const image = await readBase64(picture);
        return api.uploadShare({ ...request, locale, variantKey, image }, signal);
      });
      return { ok: true, link };
    } catch (error) {
      logFailure('upload', error);
      return {
        ok: false,
        fallbackLink: error instanceof ApiError ? error.str('fallbackLink') : null,
      };
    }
  }

  /** Null if no poster can be created. */
  return async function run(): Promise<SharePlan | null> {
    const locale = useLocaleStore.getState().lang;
    const limitMs = Math.min(SHARE_DRAFT_TIMEOUT_MS, leftMs());
    const draft = await withTimeout(limitMs, ended, (signal) =>
      api.getShareDraft({ ...request, locale }, signal),
    ).catch((error: unknown) => logFailure('draft', error));
    if (!draft) return null;

    const figureWidth = share.poster.posterWidth / device.pixelRatio();
    const composition = shareCompositionOf(i18n.t, locale, draft, figureWidth);
    if (!composition) return null;
    const picture = await pictureOf(composition);
    const uploaded = picture && shareNeedsUpload(draft) ? await upload(picture, draft) : null;
    const link = shareLinkOf(draft, uploaded);
    return {
      picture,
      message: shareMessageOf(i18n.t, composition.phrase, draft.playerName, link),
    };
  };
}

const nextFrame = () => new Promise(requestAnimationFrame);

async function openSheet({ message, picture }: SharePlan): Promise<void> {
  try {
    if (picture) return void (await shareSheet.picture(picture, message));
  } catch (error) {
    logFailure('sheet', error);
  }
  await shareSheet.text(message).catch(() => {});
}

let running = false;

/** Creates a poster and opens the share sheet. Ignores further presses until the sheet is open. */
export async function sharePoster(
  request: ShareRequest,
  plainText: PlainShareText,
  onBusy: (busy: boolean) => void,
): Promise<void> {
  if (running) return;
  running = true;
  try {
    await prepareAndShare(request, plainText, onBusy);
  } finally {
    running = false;
  }
}

async function prepareAndShare(
  request: ShareRequest,
  plainText: PlainShareText,
  onBusy: (busy: boolean) => void,
): Promise<void> {
  onBusy(true);
  const player = new AbortController();
  const stopWatching = onPlayerChange(() => player.abort());
  let plan: SharePlan | null = null;
  try {
    plan = await createFlow(request, player.signal)();
  } catch (error) {
    logWalk('share', `flow failed ${startOf(error)}`);
  }
  onBusy(false);

  // Wait until the button is rendered as idle, before the share sheet covers it.
  await nextFrame();
  await nextFrame();
  await sceneOver();
  stopWatching();
  // Do not share one player's find after another player has signed in.
  if (player.signal.aborted) return;
  const message = plan ? plan.message : plainText();
  if (!message) return;
  const sheet = openSheet({ message, picture: plan?.picture ?? null });
  await Promise.race([sheet, new Promise((resolve) => setTimeout(resolve, SHARE_SHEET_COVERS_MS))]);
}
