import type { files as phoneFiles } from './files';
import { endAtStandstill } from './standstill';

/** Downloaded files, which last as long as the page. */
let kept = new Map<string, Blob>();

/** Where the browser holds what was taken, picked or recorded and has been sent, and the type of each. */
const sent = new Map<string, string>();

function forgetSent(isMeant: (type: string) => boolean) {
  for (const [uri, type] of sent) {
    if (!isMeant(type)) continue;
    URL.revokeObjectURL(uri);
    sent.delete(uri);
  }
}
const isRecording = (type: string) => type === 'mp4';

/** What a browser shows without running anything that the file contains. */
const harmless = /^(application\/pdf|image\/(?!svg)|audio\/|video\/|text\/plain)/;

/** `fetch` doesn't tell how far it has come. */
function send(
  address: string,
  headers: Record<string, string>,
  form: FormData,
  signal: AbortSignal,
  onProgress: () => void,
) {
  const request = new XMLHttpRequest();
  request.open('POST', address);
  for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
  signal.addEventListener('abort', () => request.abort());
  request.upload.onprogress = onProgress;
  return new Promise<{ status: number; body: string }>((resolve, reject) => {
    request.onload = () => resolve({ status: request.status, body: request.responseText });
    request.onerror = () => reject(new Error('The file could not be sent'));
    request.send(form);
  });
}

export const files: typeof phoneFiles = {
  async upload(address, headers, fields, { fileName, type, uri }) {
    sent.set(uri, type);
    const form = new FormData();
    for (const [name, value] of Object.entries(fields)) form.append(name, value);
    const content = await (await fetch(uri)).blob();
    form.append('file', new File([content], fileName, { type }));
    return endAtStandstill((signal, onProgress) => send(address, headers, form, signal, onProgress));
  },

  async download(address, path) {
    // What comes after a logout isn't kept with what comes for the next user.
    const own = kept;
    const file = await endAtStandstill(async (signal, onProgress) => {
      const answer = await fetch(address, { signal });
      if (!answer.ok) throw new Error(`The file was refused: ${answer.status}`);
      const moving = answer.body?.pipeThrough(
        new TransformStream({
          transform(part, passed) {
            onProgress();
            passed.enqueue(part);
          },
        }),
      );
      return new Response(moving, answer).blob();
    });
    own.set(path, file);
  },

  exists: async (path) => kept.has(path),

  sizeOf: async (uri) => (await (await fetch(uri)).blob()).size,

  discard: (uri) => URL.revokeObjectURL(uri),

  async open(path) {
    const file = kept.get(path);
    if (!file) throw new Error('The file is not here');
    const address = URL.createObjectURL(file);
    if (harmless.test(file.type) && window.open(address)) return;
    const link = document.createElement('a');
    link.href = address;
    link.download = path.replace(/^.*\//, '');
    link.click();
  },

  clearRecordings: () => forgetSent(isRecording),

  async clear() {
    kept = new Map();
    forgetSent((type) => !isRecording(type));
  },
};
