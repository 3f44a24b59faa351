import type { AlbumReport } from '@/contract/album';
import { complete } from '@/contract/complete';
import {
  type GiftGenus,
  type GiftOpenAnswer,
  type GiftOrigin,
  type GiftPreviewAnswer,
  type GiftState,
  giftOpenAnswer,
  type SentGift,
} from '@/contract/gifts';
import type { GiftScreenState } from '@/social/boxes/boxState';
import type { BoxErrorKind } from '@/social/gifts/giftErrors';
import { figureOf } from './figures';
import { genusOf, sentGiftOf } from './giftCases';
import { caseFamily } from './memberOf';
import { caseStacks } from './pouchCases';
import { cityNames, DEV_GIFT_FROM, friendNames, inTurn, longName } from './sampleNames';
import { albumOf, cellAt } from './scanAnswerParts';

type GiftOpenCase = {
  state: GiftScreenState;
  /** The state after the box was opened. */
  afterOpen: GiftScreenState | null;
  guest: boolean;
};

export const DEV_GIFT_CODE = 'DEVGFT42';
const genus = () => genusOf(inTurn(caseStacks(), 1));

const previewOf = (
  state: GiftState = 'waiting',
  changes: Partial<GiftPreviewAnswer> = {},
): GiftPreviewAnswer => ({
  id: 'dev-gift',
  code: DEV_GIFT_CODE,
  way: 'link',
  state,
  genus: genus(),
  from: DEV_GIFT_FROM,
  ...changes,
});

const album = (changes: Partial<AlbumReport> = {}) =>
  albumOf({ key: 'Late Jurassic|MARINE|EU', ...changes });

type Gift = Partial<Pick<GiftOpenAnswer, 'outcome' | 'study' | 'album'>> & {
  preview?: GiftPreviewAnswer;
  origin?: Partial<GiftOrigin>;
  previousFinish?: GiftOrigin['finish'];
  hasReply?: boolean;
};

function opened({ preview = previewOf(), hasReply = true, ...gift }: Gift = {}): GiftScreenState {
  const origin: GiftOrigin = {
    kind: 'FIND',
    finish: 'COMMON',
    scanner: preview.from,
    place: { level: 'city', name: inTurn(cityNames, 0), country: null },
    month: '2026-10',
    ...gift.origin,
  };
  const missing = inTurn(caseStacks(), 0);
  const result = complete(giftOpenAnswer, {
    gift: { ...preview, state: 'openedByYou' },
    origin,
    outcome: gift.outcome ?? 'newCard',
    card: {
      id: 'dev-gift-card',
      kind: origin.kind === 'FIND' ? 'CONFIRMED' : 'INFERRED',
      finish: origin.finish,
      previousFinish: gift.previousFinish,
    },
    study: gift.study,
    album: gift.album === undefined ? album() : gift.album,
    returnSuggest: {
      friendId: 'dev-friend-1',
      name: preview.from,
      stacks: hasReply
        ? [{ cardId: missing.cardId, genus: genusOf(missing), level: 'missing' }]
        : [],
      canGiftOther: true,
    },
  });
  return { phase: 'opened', preview, result };
}

const box = (preview = previewOf()): GiftScreenState => ({ phase: 'box', preview, opening: false });
const failed = (
  error: BoxErrorKind,
  preview: GiftPreviewAnswer | null = null,
  ownGift: SentGift | null = null,
): GiftScreenState => ({ phase: 'error', error, preview, ownGift });
const shown = (state: GiftScreenState, rest: Partial<GiftOpenCase> = {}): GiftOpenCase => ({
  state,
  afterOpen: null,
  guest: false,
  ...rest,
});

const newCell = () => opened({ origin: { finish: 'RARE' } });
const longPreview = () => previewOf('waiting', { from: longName });
const coral = (): GiftGenus => ({
  cardKey: 'dev:coral',
  name: 'Lithostrotion',
  figure: figureOf('smilodon', 'dev-gift-coral', 'Dev Author'),
  age: { firstMa: 358.9, lastMa: 323.2 },
});

/** The screen of a received gift. */
export const [DEV_GIFT_OPEN_CASES, isDevGiftOpenCase, devGiftOpenCase] = caseFamily({
  openLoading: () => shown({ phase: 'loading' }),
  openBox: () => shown(box(), { afterOpen: newCell() }),
  openNewCell: () => shown(newCell()),
  openGold: () =>
    shown(
      opened({
        outcome: 'gold',
        album: album({ outcome: 'goldCell', cell: cellAt(6) }),
      }),
    ),
  openExtra: () =>
    shown(
      opened({
        origin: { kind: 'RECONSTRUCTION', finish: 'UNCOMMON' },
        album: album({ outcome: 'extra', extras: 1, cell: null }),
      }),
    ),
  openSample: () =>
    shown(
      opened({
        outcome: 'sample',
        origin: { kind: 'RECONSTRUCTION' },
        study: { step: 1, samples: 2, need: 2, ready: true },
        album: null,
      }),
    ),
  openBrighter: () =>
    shown(
      opened({
        outcome: 'brighter',
        origin: { finish: 'VERY_RARE' },
        previousFinish: 'COMMON',
        study: { step: 1, samples: 1, need: 2, ready: false },
        album: null,
      }),
    ),
  openNoReply: () => shown(opened({ hasReply: false })),
  openGuest: () => shown(opened(), { guest: true }),
  openTomorrow: () => shown({ phase: 'tomorrow', preview: previewOf('boundToYou') }),
  openOwn: () => shown(failed('own', previewOf('own'), sentGiftOf(0, genus()))),
  openOwnOpened: () => shown(failed('own', previewOf('own'))),
  openSameDevice: () => shown(failed('sameDevice', previewOf('samePhone'))),
  openTaken: () => shown(failed('taken', previewOf('taken'))),
  openGone: () => shown(failed('gone', previewOf('gone'))),
  openBadCode: () => shown(failed('notFound')),
  openSoon: () => shown(failed('soon')),
  openOffline: () => shown(failed('offline')),
  openLong: () => shown(box(longPreview()), { afterOpen: opened({ preview: longPreview() }) }),
  openReconMonth: () =>
    shown(
      opened({
        preview: previewOf('waiting', { genus: coral(), from: friendNames[1] }),
        origin: { kind: 'RECONSTRUCTION', place: null },
        album: album({ x: 3, cell: cellAt(2, 'open') }),
      }),
    ),
});
