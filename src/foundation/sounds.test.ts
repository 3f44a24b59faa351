import { sound } from '@/platform/sound/sound';
import { useDeviceSoundStore } from './deviceSoundStore';
import { soundFiles, sweepTones } from './soundFiles';
import * as sounds from './sounds';

jest.mock('@/platform/secureStore/secureStore');
jest.mock('@/platform/sound/sound', () => ({
  sound: {
    setUp: jest.fn(),
    createPlayer: jest.fn((_file: number, { name }: { name: string }) => ({
      restart: () => mockLog.push(`${name} restart`),
      resume: () => mockLog.push(`${name} resume`),
      pause: () => mockLog.push(`${name} pause`),
      setVolume: (volume: number) => mockLog.push(`${name} at ${volume}`),
    })),
  },
}));

const mockLog: string[] = [];
const { setEnabled } = useDeviceSoundStore.getState();

beforeEach(() => {
  jest.useFakeTimers();
  setEnabled(true);
  mockLog.length = 0;
});

test('creates the players once, when first needed', () => {
  sounds.setSweepNoiseLevel(1);
  sounds.startScanSweepLoop();
  expect(sound.createPlayer).not.toHaveBeenCalled();
  sounds.soundScanLatchCalibrated();
  sounds.preloadScanSounds();
  const files = Object.keys(soundFiles).length + sweepTones.length;
  expect(sound.createPlayer).toHaveBeenCalledTimes(files);
  expect(mockLog).toEqual(['scan-latch restart', 'part-snap restart']);
});

test('plays nothing while sound is disabled, and pauses running sounds when it is switched off', () => {
  sounds.preloadScanSounds();
  sounds.startScanSweepLoop();
  sounds.startSweepNoise(2);
  expect(mockLog.splice(0)).toEqual([
    'scan-sweep-loop restart',
    'sweep_noise at 0.06',
    'sweep_noise resume',
  ]);
  setEnabled(false);
  expect(mockLog.splice(0)).toEqual(['scan-sweep-loop pause', 'sweep_noise pause']);
  sounds.soundUiTick();
  sounds.startSweepNoise(1);
  sounds.soundSweepTone(1);
  expect(mockLog).toEqual([]);
});

test.each([
  [1, 0],
  [2 ** (5.5 / 11), 6],
  [2, 11],
  [5, 11],
  [0, 0],
  [-1, 0],
  [Number.NaN, 0],
])('rate %d plays tone %d', (rate, tone) => {
  expect(sounds.sweepToneStep(rate)).toBe(tone);
});

test('cuts the tone of a poor pass short, but not the tone after it', () => {
  sounds.soundSweepTone(1, 0.5);
  jest.advanceTimersByTime(100);
  sounds.soundSweepTone(1);
  jest.runAllTimers();
  sounds.soundSweepTone(2, 0.2);
  jest.advanceTimersByTime(70);
  expect(mockLog).toEqual([
    'sweep_tone_00 restart',
    'sweep_tone_00 restart',
    'sweep_tone_00 pause',
    'sweep_tone_11 restart',
    'sweep_tone_11 pause',
  ]);
});
