// Loudness as ITU-R BS.1770 weighs it, at 48 kHz.
const shelf = { b: [1.53512485958697, -2.69169618940638, 1.19839281085285], a: [-1.69065929318241, 0.73248077421585] };
const highPass = { b: [1, -2, 1], a: [-1.99004745483398, 0.99007225036621] };

function filter(sound, { b, a }) {
  let x1 = 0;
  let x2 = 0;
  let y1 = 0;
  let y2 = 0;
  return sound.map((x) => {
    const y = b[0] * x + b[1] * x1 + b[2] * x2 - a[0] * y1 - a[1] * y2;
    [x2, x1, y2, y1] = [x1, x, y1, y];
    return y;
  });
}

/** The loudest 200 ms, in LUFS: about the time over which the ear sums up a short sound. */
function loudness(sound) {
  const weighted = filter(filter(sound, shelf), highPass);
  const span = 9600;
  let energy = 0;
  let loudest = 0;
  for (let i = 0; i < weighted.length; i++) {
    energy += weighted[i] ** 2 - (i >= span ? weighted[i - span] ** 2 : 0);
    loudest = Math.max(loudest, energy);
  }
  return -0.691 + 10 * Math.log10(loudest / span);
}

/** The sound at the common loudness, which leaves the sharpest of them room below full scale. */
export function level(sound) {
  const gain = 10 ** ((-14 - loudness(sound)) / 20);
  const levelled = sound.map((value) => value * gain);
  const peak = levelled.reduce((highest, value) => Math.max(highest, Math.abs(value)), 0);
  if (peak > 0.89) throw new Error(`peak ${peak.toFixed(2)}: lower the common loudness`);
  return levelled;
}
