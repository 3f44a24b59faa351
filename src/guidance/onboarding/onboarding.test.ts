import type { PlaceHere } from '@/contract/guidance';
import { i18n } from '@/i18n/i18n';
import { onboardingHandoffStep } from './onboardingHandoff';
import {
  fanPosterWidth,
  onboardingFrame,
  placeWindowSize,
  radarDiameter,
} from './onboardingLayout';
import { onboardingModel } from './onboardingModel';
import { placeCopy, placeStateOf, replayPlaceStateOf } from './placeHere';

beforeAll(() => i18n.changeLanguage('en'));

const place: PlaceHere = {
  epochId: 'Late Cretaceous',
  ageMa: 90,
  ageFromMa: 100.5,
  ageToMa: 66,
  environment: 'MARINE',
};

it.each<[Partial<PlaceHere>, string, string]>([
  [{}, 'Cretaceous', '90 million years ago'],
  [{ epochId: null, ageMa: 1.4 }, 'Cretaceous', '1 million years ago'],
  [{ epochId: 'Pleistocene', ageMa: 0.4 }, 'Quaternary', '400 thousand years ago'],
  [{ ageMa: 0.0002 }, 'Cretaceous', '1 thousand years ago'],
  [{ epochId: 'Unheard of' }, 'Age unknown', '90 million years ago'],
  [{ epochId: null, ageFromMa: 0, ageToMa: 0 }, 'Age unknown', '90 million years ago'],
])('describes %j as %s, %s', (part, eraLabel, ago) => {
  const state = placeStateOf({ placeHere: { ...place, ...part } });
  expect(placeCopy(i18n.t, state)).toMatchObject({
    eraLabel,
    ago,
    title: `Your place: ${eraLabel}`,
  });
});

const keysAt = (inputs: Partial<Parameters<typeof onboardingModel>[1]>) => {
  const { primary, link } = onboardingModel(i18n.t, {
    step: 3,
    mode: 'first',
    canSignIn: true,
    geo: 'granted',
    place: { kind: 'loading', slow: false },
    ...inputs,
  });
  return [primary.action, primary.waiting && 'waiting', link?.action].filter(Boolean).join(' ');
};

it.each<[string, Parameters<typeof keysAt>[0]]>([
  ['start signIn', { step: 1 }],
  ['start', { step: 1, canSignIn: false }],
  ['start', { step: 1, mode: 'replay' }],
  ['geoRequest', { step: 2, geo: 'ask' }],
  ['geoRequest toMap', { step: 2, geo: 'denied' }],
  ['geoSettings toMap', { step: 2, geo: 'blocked' }],
  ['geoSettings toMap', { step: 2, geo: 'off' }],
  ['scanHere waiting toMap', {}],
  ['retry toMap', { place: { kind: 'offline' } }],
  ['retry toMap', { place: { kind: 'offline' }, mode: 'replay' }],
  ['toMap', { place: { kind: 'unknown' } }],
  ['toMap', { mode: 'replay' }],
  ['scanHere toMap', { place: placeStateOf({ placeHere: place, firstScanHere: true }) }],
  ['toPoint toMap', { place: placeStateOf({ placeHere: place }) }],
  ['toMap', { place: replayPlaceStateOf({ placeHere: place }), mode: 'replay' }],
])('offers the actions "%s" for %j', (keys, inputs) => {
  expect(keysAt(inputs)).toBe(keys);
});

it('has one layout for all steps, and no negative sizes on a tiny screen', () => {
  const frame = onboardingFrame({ width: 360, height: 800 }, { top: 24, bottom: 0 }, 1);
  expect(frame).toEqual({
    titleTop: 32,
    titleHeight: 72,
    sceneTop: 120,
    sceneHeight: 424,
    fanSceneHeight: 352,
    inviteLineTop: 488,
    inviteLineHeight: 56,
    bodyTop: 560,
    bodyHeight: 66,
    footerBottom: 24,
    keyTop: 642,
  });
  expect(fanPosterWidth(360, 352)).toBe(192);
  expect(radarDiameter(360, 424)).toBe(294);
  expect(placeWindowSize(360, 424)).toEqual({ width: 320, height: 352 });

  const tiny = onboardingFrame({ width: 30, height: 100 }, { top: 0, bottom: 0 }, 3);
  const { sceneHeight, fanSceneHeight } = tiny;
  const sizes = [fanPosterWidth(30, fanSceneHeight), radarDiameter(30, sceneHeight)];
  expect([sceneHeight, fanSceneHeight, ...sizes]).toEqual([0, 0, 0, 0]);
});

it.each([320, 400])('keeps the texts apart in a split screen that is %i high', (height) => {
  const frame = onboardingFrame({ width: 360, height }, { top: 24, bottom: 0 }, 1);
  const titleBottom = frame.titleTop + frame.titleHeight;
  expect(frame.bodyTop).toBeGreaterThanOrEqual(titleBottom);
  expect(frame.inviteLineTop).toBeGreaterThanOrEqual(titleBottom);
  expect(frame.bodyTop + frame.bodyHeight).toBeLessThan(frame.keyTop);
});

const second = 1000;
it.each([
  ['scanHere', 'locating', 4, null, 'wait'],
  ['scanHere', 'firstScanHere', 5, null, 'fire'],
  ['scanHere', 'toPoint', 5, null, 'wait from 5'],
  ['scanHere', 'firstScanHere', 24, 5, 'fire'],
  ['scanHere', 'firstScanHere', 26, 5, 'drop'],
  ['scanHere', 'firstScanHere', 61, null, 'drop'],
  ['scanHere', 'noPermission', 3, null, 'wait from 3'],
  ['scanHere', 'approximate', 30, null, 'wait'],
  ['toPoint', 'readHere', 1, null, 'fire'],
  ['toPoint', 'firstScanHere', 1, null, 'wait from 1'],
] as const)(
  '%s, with the map offering %s after %i s (ready since %s): %s',
  (kind, offer, now, since, step) => {
    const answeredAt = since === null ? null : since * second;
    const next = onboardingHandoffStep({ kind, at: 0, answeredAt }, offer, now * second);
    const from =
      next.step === 'wait' && next.answeredAt !== null ? ` from ${next.answeredAt / second}` : '';
    expect(next.step + from).toBe(step);
  },
);
