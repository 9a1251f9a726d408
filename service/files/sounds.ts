/**
 * Builds a WAV file in memory, a 44-byte header and then one byte per sample. At 8000 samples a
 * second a note takes 4000 bytes, so two notes give 8000.
 */
const rate = 8000;

/** A WAV sound of soft notes, half a second each. */
export function playNotes(frequencies: number[]): Buffer {
  const length = (frequencies.length * rate) / 2;
  const header = Buffer.alloc(44);
  header.write('RIFF', 0);
  header.writeUInt32LE(36 + length, 4);
  header.write('WAVEfmt ', 8);
  header.writeUInt32LE(16, 16);
  // One channel of 8 bits, uncompressed.
  header.writeUInt16LE(1, 20);
  header.writeUInt16LE(1, 22);
  header.writeUInt32LE(rate, 24);
  header.writeUInt32LE(rate, 28);
  header.writeUInt16LE(1, 32);
  header.writeUInt16LE(8, 34);
  header.write('data', 36);
  header.writeUInt32LE(length, 40);
  const samples = Buffer.alloc(length);
  for (let index = 0; index < length; index++) {
    const place = index % (rate / 2);
    const frequency = frequencies[Math.floor((2 * index) / rate)] ?? 0;
    const fading = 1 - (2 * place) / rate;
    // In 8-bit WAV 128 is silence, and a swing of 60 keeps samples between 68 and 188.
    samples[index] = 128 + Math.round(60 * fading * Math.sin((2 * Math.PI * frequency * place) / rate));
  }
  return Buffer.concat([header, samples]);
}
