// Plays the birthday song on a music box into a file:
//   npm i --no-save @breezystack/lamejs && node scripts/birthdaySound.mjs
import { writeFileSync } from 'node:fs';
import { Mp3Encoder } from '@breezystack/lamejs';

const target = 'app/view/birthdayRemind/otherFile/happy_birthday.mp3';
const rate = 22050;
const beat = 0.42;

/** Beats and half-tones above C5, line by line. */
const song = [
  [0.75, 7, 0.25, 7, 1, 9, 1, 7, 1, 12, 2, 11],
  [0.75, 7, 0.25, 7, 1, 9, 1, 7, 1, 14, 2, 12],
  [0.75, 7, 0.25, 7, 1, 19, 1, 16, 1, 12, 1, 11, 1, 9],
  [0.75, 17, 0.25, 17, 1, 16, 1, 12, 1, 14, 2, 12],
];
/** Broken chords below it: the beat of each and its half-tones. */
const chords = [
  [1, 0, 4, 7],
  [4, -1, 2, 7],
  [7, -1, 2, 7],
  [10, 0, 4, 7],
  [13, 0, 4, 7],
  [16, -3, 0, 5],
  [19, 0, 4, 7],
  [22, 0, 4, 7],
];
/** Partials of a plucked steel tongue: pitch, loudness, seconds until it has died away by half. */
const partials = [
  [1, 1, 0.42],
  [2.01, 0.32, 0.26],
  [5.4, 0.12, 0.07],
];

const beats = 24;
const sound = new Float32Array(Math.round((beats * beat + 1.2) * rate));

function pluck(when, halfTones, loudness) {
  const pitch = 523.25 * 2 ** (halfTones / 12);
  const from = Math.round(when * beat * rate);
  for (const [factor, part, half] of partials) {
    for (let n = 0; n < rate * 2 && from + n < sound.length; n += 1) {
      const seconds = n / rate;
      const attack = Math.min(1, seconds / 0.003);
      const fade = 0.5 ** (seconds / half) * attack;
      sound[from + n] += Math.sin(2 * Math.PI * pitch * factor * seconds) * part * loudness * fade;
    }
  }
}

let now = 0;
for (const line of song)
  for (let at = 0; at < line.length; at += 2) {
    pluck(now, line[at + 1], 0.5);
    now += line[at];
  }
for (const [when, ...tones] of chords)
  for (const [place, tone] of tones.entries()) pluck(when + place, tone - 12, 0.2);

const peak = sound.reduce((most, value) => Math.max(most, Math.abs(value)), 0);
const samples = Int16Array.from(sound, (value) => (value / peak) * 26000);
const encoder = new Mp3Encoder(1, rate, 40);
writeFileSync(
  target,
  Buffer.concat([encoder.encodeBuffer(samples), encoder.flush()].map((part) => Buffer.from(part))),
);
