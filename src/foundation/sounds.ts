import { type SoundPlayer, sound } from '@/platform/sound/sound';
import { clamp01 } from './clamp01';
import { useDeviceSoundStore } from './deviceSoundStore';
import { type SoundFile, type SoundName, soundFiles, sweepTones } from './soundFiles';

// One function per event of the game. They never throw: the game works without sound.

const LAST_TONE = sweepTones.length - 1;
const TONE_MS = 220;
const TONE_MIN_MS = 70;

type Players = { named: Map<SoundName, SoundPlayer>; tones: SoundPlayer[] };

/** Null until first needed. Empty if the phone cannot create them. */
let players: Players | null = null;
let lastTone: SoundPlayer | undefined;
let toneCut: ReturnType<typeof setTimeout> | undefined;

export const soundScanStart = () => playOnce('start');
export const soundScanLatch = () => playOnce('latch');
export const soundScanLatchCalibrated = () => {
  playOnce('latch');
  playOnce('partSnap');
};
export const soundPartSnap = () => playOnce('partSnap');
export const soundRevealStroke = () => playOnce('revealStroke');
export const soundBadgeUp = () => playOnce('badgeUp');
export const soundCelebrateNew = () => playOnce('celebrateNew');
export const soundCelebrateFamiliar = () => playOnce('celebrateFamiliar');
export const soundCelebrateStamp = () => playOnce('celebrateStamp');
export const soundCelebrateAssembled = () => playOnce('celebrateAssembled');
export const soundCelebrateFirst = () => playOnce('celebrateFirst');
export const soundShinyCard = () => playOnce('finishShine');
export const soundSealStamp = () => playOnce('sealStamp');
export const soundUiTick = () => playOnce('uiTick');
export const soundSweepClick = () => playOnce('sweepClick');

/** Loads all sounds once, so that none is delayed by loading its file. */
export function preloadScanSounds(): void {
  ready();
}

export function startScanSweepLoop(): void {
  if (isOn()) attempt(() => players?.named.get('sweepLoop')?.restart());
}

export function stopScanSweepLoop(): void {
  pause('sweepLoop');
}

export function startSweepNoise(level: number): void {
  if (!isOn()) return;
  const noise = ready().named.get('sweepNoise');
  attempt(() => {
    noise?.setVolume(noiseVolume(level));
    noise?.resume();
  });
}

/** Level 0 pauses the noise. A higher level does not resume it: start it again. */
export function setSweepNoiseLevel(level: number): void {
  const volume = noiseVolume(level);
  attempt(() => players?.named.get('sweepNoise')?.setVolume(volume));
  if (volume === 0) pause('sweepNoise');
}

export function stopSweepNoise(): void {
  pause('sweepNoise');
}

/**
 * Plays the tone for one pass of the sweep. A higher rate gives a higher tone; a `fraction` below
 * 1, for a poor pass, cuts it short.
 */
export function soundSweepTone(rate: number, fraction = 1): void {
  if (!isOn()) return;
  const tone = ready().tones[sweepToneStep(rate)];
  if (!tone) return;
  clearTimeout(toneCut);
  if (lastTone !== tone) attempt(() => lastTone?.pause());
  lastTone = tone;
  attempt(() => tone.restart());
  if (fraction >= 1) return;
  const audibleMs = Math.max(TONE_MIN_MS, TONE_MS * fraction);
  toneCut = setTimeout(() => attempt(() => tone.pause()), audibleMs);
}

/** Returns the index of the tone for a playback rate from 1 to 2. */
export function sweepToneStep(rate: number): number {
  if (!Number.isFinite(rate) || rate <= 0) return 0;
  return Math.min(LAST_TONE, Math.max(0, Math.round(Math.log2(rate) * LAST_TONE)));
}

useDeviceSoundStore.subscribe(({ enabled }) => {
  if (enabled) return;
  stopScanSweepLoop();
  stopSweepNoise();
});

const isOn = () => useDeviceSoundStore.getState().enabled;

const noiseVolume = (level: number) => soundFiles.sweepNoise.volume * clamp01(level);

function playOnce(name: SoundName): void {
  if (isOn()) attempt(() => ready().named.get(name)?.restart());
}

function pause(name: SoundName): void {
  attempt(() => players?.named.get(name)?.pause());
}

function ready(): Players {
  if (players) return players;
  players = { named: new Map(), tones: [] };
  try {
    sound.setUp();
    const named = new Map<SoundName, SoundPlayer>();
    for (const name of Object.keys(soundFiles) as SoundName[]) {
      named.set(name, createPlayer(soundFiles[name]));
    }
    players = { named, tones: sweepTones.map(createPlayer) };
  } catch {
    // No sound until the app is restarted.
  }
  return players;
}

function createPlayer({ name, file, volume, loop = false }: SoundFile): SoundPlayer {
  return sound.createPlayer(file, { name, volume, loop });
}

function attempt(action: () => void): void {
  try {
    action();
  } catch {
    // The sound is skipped.
  }
}
