const twoDigits = (count: number) => `${Math.floor(count) % 60}`.padStart(2, '0');

/** "02:05", from milliseconds. */
export const FormatAudioTimer = (time = 0) => `${twoDigits(time / 60_000)}:${twoDigits(time / 1000)}`;
