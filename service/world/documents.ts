/*
 * Stores sample files and the folder trees in which they lie. Each tree is a plain Content value;
 * add walks it depth first, stores the files of a folder before it enters the subfolders, and
 * pushes one document for each file or folder. The owner, a group or an account, travels down
 * unchanged in place, while parentId is replaced at each level.
 */
import type { DocumentFacts } from '../documents/documents';
import { type StoredFile, storeFile } from '../files/files';
import { writePdf } from '../files/pdf';
import { drawPicture } from '../files/pictures';
import type { Store } from '../store';

type File = Omit<StoredFile, 'id' | 'secret'>;
/** What a folder holds: files, and folders by name. */
interface Content {
  files?: File[];
  folders?: Record<string, Content>;
}

const pdf = (name: string, ...lines: string[]): File => ({
  name: `${name}.pdf`,
  contentType: 'application/pdf',
  // A function, so the PDF is written when the bytes are asked for, not when the module loads.
  bytes: () => writePdf([name, '', ...lines]),
});

const text = (name: string, content: string): File => ({
  name: `${name}.txt`,
  contentType: 'text/plain; charset=utf-8',
  bytes: () => Buffer.from(content),
});

const plan: File = {
  name: 'floor plan.png',
  contentType: 'image/png',
  width: 480,
  height: 320,
  hasPreview: true,
  bytes: () => drawPicture(480, 320, (x, y) => (x % 120 < 4 || y % 106 < 4 ? [44, 62, 80] : [247, 249, 251])),
};

const emergency: Content = {
  files: [pdf('Triage scale', 'Level 1: at once', 'Level 2: within 15 minutes'), text('Door codes', 'Ask the desk.')],
  folders: {
    protocols: {
      files: [pdf('Sepsis', 'Antibiotics within the hour'), pdf('Chest pain', 'ECG within 10 minutes')],
      folders: { Élimination: {}, Paediatrics: { files: [pdf('Fever in infants', 'Below 3 months: call')] } },
    },
    Orientation: { files: [plan] },
  },
};
const cardiology: Content = {
  files: [pdf('Echo requests', 'Before 16:00, by phone at night')],
  folders: { Échographies: { files: [text('List of rooms', 'Echo 1: 3rd floor')] } },
};
const intermediate: Content = { files: [pdf('Monitors', 'Alarm limits of the ward')] };
const radiology: Content = { files: [pdf('Contrast media', 'Creatinine of the last 30 days')] };
const association: Content = { files: [pdf('Bylaws', 'As adopted by the assembly')] };
const own: Content = { files: [text('notes', 'Thursday: simulation at 14:00')] };

export function addDocuments(store: Store): void {
  const old = storeFile(store, text('Old rota', 'Until last summer')).id;
  store.documents.push({ id: old, groupId: 11, isDeleted: true });
  // Folders are counted apart: the first one has the id of the file beside it.
  let folderId = old;
  // The defaults let an empty folder such as Élimination through: it is pushed itself, and nothing
  // follows.
  const add = ({ files = [], folders = {} }: Content, place: Partial<DocumentFacts>): void => {
    for (const file of files) store.documents.push({ ...place, id: storeFile(store, file).id });
    for (const [folderName, content] of Object.entries(folders)) {
      // One count for all the trees. If old were 1, protocols would be 2, its subfolders 3 and 4,
      // Orientation 5 and the folder of cardiology 6. Since a file can have the same id, it is
      // folderName that marks a folder.
      const id = ++folderId;
      store.documents.push({ ...place, id, folderName });
      add(content, { ...place, parentId: id });
    }
  };
  add(emergency, { groupId: 11 });
  add(cardiology, { groupId: 12 });
  add(radiology, { groupId: 14 });
  add(intermediate, { groupId: 15 });
  add(association, { groupId: 18 });
  add(own, { accountId: 101 });
}
