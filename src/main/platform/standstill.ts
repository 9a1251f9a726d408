/** From then on nothing more is expected to come. */
const LONGEST_STANDSTILL = 30_000;

/** Runs a transfer of any length, which fails once it makes no progress any more. */
export function endAtStandstill<Result>(
  transfer: (signal: AbortSignal, onProgress: () => void) => Promise<Result>,
): Promise<Result> {
  return new Promise((resolve, reject) => {
    const controller = new AbortController();
    const giveUp = () => {
      controller.abort();
      reject(new Error('The transfer stands still'));
    };
    let timer = setTimeout(giveUp, LONGEST_STANDSTILL);
    const onProgress = () => {
      clearTimeout(timer);
      timer = setTimeout(giveUp, LONGEST_STANDSTILL);
    };
    transfer(controller.signal, onProgress)
      .then(resolve, reject)
      .finally(() => clearTimeout(timer));
  });
}
