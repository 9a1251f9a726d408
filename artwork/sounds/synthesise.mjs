// Synthesises the notification sounds, brings them to one loudness and writes them as MP3, and as WAV for the
// notifications of iOS, which play no MP3.
import { mkdirSync, writeFileSync } from 'node:fs';
import { Mp3Encoder } from '@breezystack/lamejs';
import { level } from './loudness.mjs';

const rate = 48000;
const target = new URL('../../src/main/assets/sounds/', import.meta.url);

/** Adds a voice to the sound: `wave` gives its value at each second since `start`. */
function add(sound, start, seconds, wave) {
  const first = Math.round(start * rate);
  for (let i = 0; i < seconds * rate && first + i < sound.length; i++) sound[first + i] += wave(i / rate);
}

const sine = (frequency, t) => Math.sin(2 * Math.PI * frequency * t);
const attack = (t, seconds) => Math.min(1, t / seconds);

/** Something struck: each partial [ratio, strength, seconds until it has faded to a third]. */
function strike(sound, start, frequency, partials, strength = 1) {
  for (const [ratio, share, fade] of partials) {
    add(sound, start, fade * 7, (t) => strength * share * attack(t, 0.002) * Math.exp(-t / fade) * sine(frequency * ratio, t));
  }
}

/** A held tone with soft edges; odd harmonics give it the sound of a small loudspeaker. */
function beep(sound, start, frequency, seconds, harmonics = [1], strength = 1) {
  add(sound, start, seconds, (t) => {
    const edge = Math.min(1, t / 0.004, (seconds - t) / 0.006);
    return strength * edge * harmonics.reduce((sum, share, i) => sum + share * sine(frequency * (2 * i + 1), t), 0);
  });
}

/** A tone whose pitch moves: the phase is summed up, so that no step is heard. */
function glide(sound, start, seconds, frequencyAt, strengthAt, harmonics = [1]) {
  let phase = 0;
  add(sound, start, seconds, (t) => {
    phase += (2 * Math.PI * frequencyAt(t)) / rate;
    return strengthAt(t) * harmonics.reduce((sum, share, i) => sum + share * Math.sin(phase * (i + 1)), 0);
  });
}

function echo(sound, delay, share) {
  const distance = Math.round(delay * rate);
  for (let i = distance; i < sound.length; i++) sound[i] += share * sound[i - distance];
}

const bell = [[1, 1, 0.32], [2, 0.5, 0.2], [2.76, 0.35, 0.12], [5.4, 0.15, 0.05]];
const bong = [[1, 1, 0.3], [2, 0.3, 0.18], [3.01, 0.22, 0.1], [4.1, 0.1, 0.05], [0.5, 0.25, 0.22]];
const glockenspiel = [[1, 1, 0.26], [2.756, 0.45, 0.09], [5.404, 0.25, 0.035], [8.93, 0.12, 0.015]];
const buzzer = [1, 0.3, 0.15];

/** Each sound: its length in seconds and how it is made. */
const sounds = {
  alarm: [1.7, (s) => {
    for (const burst of [0, 0.85]) {
      for (let i = 0; i < 4; i++) beep(s, burst + i * 0.14, i % 2 ? 988 : 1319, 0.11, buzzer);
    }
  }],
  beep_short: [0.27, (s) => beep(s, 0, 1000, 0.16, [1, 0.12])],
  bell_twinkle: [1.6, (s) => {
    [2093, 2637, 3136, 2637, 3520, 4186].forEach((note, i) => strike(s, i * 0.09, note, bell, 0.7 + 0.06 * i));
  }],
  bong_ascend: [1.9, (s) => [392, 494, 587, 784].forEach((note, i) => strike(s, i * 0.17, note, bong))],
  bong_game: [1.2, (s) => {
    for (const [start, note] of [[0, 523], [0.13, 784], [0.26, 587]]) {
      glide(s, start, 0.8, (t) => note * (1 + 0.5 * Math.exp(-t / 0.018)), (t) => attack(t, 0.002) * Math.exp(-t / 0.13), [1, 0, 0.33, 0, 0.2]);
    }
  }],
  bong_high: [1.4, (s) => strike(s, 0, 1047, bong)],
  computer: [1, (s) => {
    [1568, 2093, 1175, 2349, 1760, 1397, 2637, 1568, 2093, 3136].forEach((note, i) => beep(s, i * 0.08, note, i === 9 ? 0.16 : 0.055, [1, 0.33, 0.2]));
  }],
  ding: [1.7, (s) => strike(s, 0, 1319, [[1, 1, 0.36], [2.01, 0.35, 0.2], [3.02, 0.12, 0.1]])],
  emergency_beeper: [1.7, (s) => {
    for (let i = 0; i < 9; i++) beep(s, i * 0.18, 2400, 0.1, buzzer);
  }],
  emergency_pager_short: [1, (s) => {
    for (const burst of [0, 0.5]) for (let i = 0; i < 6; i++) beep(s, burst + i * 0.066, i % 2 ? 2730 : 3200, 0.05, buzzer);
  }],
  emergency_siren: [2.6, (s) => {
    const pitch = (t) => 620 * 2 ** (1.15 * (0.5 - 0.5 * Math.cos((2 * Math.PI * t) / 1.3)));
    glide(s, 0, 2.6, pitch, (t) => Math.min(1, t / 0.03, (2.6 - t) / 0.12), [1, 0.5, 0.33, 0.2, 0.12]);
  }],
  exclamation: [0.95, (s) => {
    for (const note of [523, 659]) beep(s, 0, note, 0.09, [1, 0.25, 0.1]);
    for (const note of [784, 988, 1175]) {
      glide(s, 0.13, 0.8, () => note, (t) => attack(t, 0.003) * Math.exp(-t / 0.16), [1, 0.4, 0.2, 0.1]);
    }
  }],
  glock_note: [1.3, (s) => strike(s, 0, 1568, glockenspiel)],
  magic: [1.9, (s) => {
    const scale = [0, 2, 4, 7, 9];
    for (let i = 0; i < 16; i++) {
      strike(s, i * 0.045, 523 * 2 ** ((scale[i % 5] + 12 * Math.floor(i / 5)) / 12), [[1, 1, 0.14], [2, 0.3, 0.08]], 0.5 + i / 32);
    }
    strike(s, 0.76, 4186, bell, 0.5);
    strike(s, 0.88, 5274, bell, 0.35);
  }],
  plink: [0.5, (s) => {
    strike(s, 0, 1976, [[1, 1, 0.07], [2, 0.6, 0.04], [3, 0.4, 0.025], [4, 0.25, 0.015]]);
  }],
  pop: [0.4, (s) => glide(s, 0, 0.4, (t) => 420 + 1100 * Math.min(1, t / 0.07) ** 2, (t) => attack(t, 0.003) * Math.exp(-t / 0.05), [1, 0.25])],
  sonar: [2.4, (s) => {
    glide(s, 0, 1.2, (t) => 1080 - 30 * t, (t) => attack(t, 0.006) * Math.exp(-t / 0.16), [1, 0.08]);
    echo(s, 0.42, 0.38);
  }],
  space: [2.2, (s) => {
    const pitch = (t) => 330 * 2 ** (1.6 * (t / 1.5) ** 1.5) * (1 + 0.025 * Math.sin(2 * Math.PI * 7 * t));
    glide(s, 0, 1.5, pitch, (t) => Math.min(1, t / 0.12, (1.5 - t) / 0.5), [1, 0.3, 0.12]);
    glide(s, 0, 1.5, (t) => pitch(t) * 1.007, (t) => 0.7 * Math.min(1, t / 0.12, (1.5 - t) / 0.5));
    echo(s, 0.19, 0.42);
  }],
};

function mp3(samples) {
  const encoder = new Mp3Encoder(1, rate, 96);
  return Buffer.concat([encoder.encodeBuffer(samples), encoder.flush()].map((part) => Buffer.from(part)));
}

/** Uncompressed, in one channel of 16 bits. */
function wav(samples) {
  const header = Buffer.alloc(44);
  header.write('RIFF', 0);
  header.writeUInt32LE(36 + samples.byteLength, 4);
  header.write('WAVEfmt ', 8);
  header.writeUInt32LE(16, 16);
  header.writeUInt16LE(1, 20);
  header.writeUInt16LE(1, 22);
  header.writeUInt32LE(rate, 24);
  header.writeUInt32LE(2 * rate, 28);
  header.writeUInt16LE(2, 32);
  header.writeUInt16LE(16, 34);
  header.write('data', 36);
  header.writeUInt32LE(samples.byteLength, 40);
  return Buffer.concat([header, Buffer.from(samples.buffer)]);
}

mkdirSync(target, { recursive: true });
for (const [name, [seconds, play]] of Object.entries(sounds)) {
  const sound = new Float64Array(Math.round(seconds * rate));
  play(sound);
  // What still rings at the end fades out, so that the end is not heard as a click.
  const fade = 0.1 * rate;
  for (let i = 0; i < fade; i++) sound[sound.length - 1 - i] *= (i / fade) ** 2;
  const samples = Int16Array.from(level(sound), (value) => Math.round(value * 32767));
  writeFileSync(new URL(`${name}.mp3`, target), mp3(samples));
  writeFileSync(new URL(`${name}.wav`, target), wav(samples));
}
