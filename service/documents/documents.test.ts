/*
 * Checks who sees which documents, by listing them as different askers and by following a file's
 * address to its content. The tests share one service and only read from it.
 */
import { startTestService, type TestService } from '../testing/client';

let service: TestService;
beforeAll(async () => {
  service = await startTestService();
});
afterAll(() => service.close());

/**
 * Folders come before files, whatever order the service keeps them in.
 */
const names = ({ folders, files }: { folders: { name: string }[]; files: { name: string }[] }) =>
  [...folders, ...files].map(({ name }) => name);

test('everybody finds their own documents and those of their groups, a group’s by itself, and what it keeps closed nowhere else', async () => {
  const [ada, rosa] = [await service.as('ada.moreau'), await service.as('rosa.nilsen')];
  const list = async (asker: typeof ada, path = '') => asker.ask(`GET api/v2/accounts/${asker.id}/documents${path}`);
  expect(names((await list(ada)).body)).toEqual(
    expect.arrayContaining(['notes.txt', 'Contrast media.pdf', 'Monitors.pdf']),
  );
  // The match is exact here: asking for one group must also drop the asker's own notes.txt.
  expect(names((await list(ada, '?groupId=15')).body)).toEqual(['Monitors.pdf']);
  // This group is refused when asked for by itself, whether or not the asker belongs to it.
  expect((await list(ada, '?groupId=14')).status).toBe(401);
  expect(names((await list(ada, '/deleted')).body)).toEqual(['Old rota.txt']);
  expect(names((await list(rosa)).body)).not.toContain('notes.txt');
});

test('folders nest, one has the id of the file beside it, and only readers open a file', async () => {
  const [ada, tobias] = [await service.as('ada.moreau'), await service.as('tobias.varga')];
  const documents = `GET api/v2/accounts/${ada.id}/documents`;
  const { folders, files } = (await ada.ask(documents)).body;
  const folder = folders.find(({ name }: { name: string }) => name === 'protocols');
  // A folder and a file can carry the same id, so an id alone doesn't tell which is meant.
  expect(files.map(({ id }: { id: number }) => id)).toContain(folder.id);
  // The size counts entries directly inside, without deleted ones; it isn't in bytes.
  expect(folder.size).toBe(4);
  expect(names((await ada.ask(`${documents}/${folder.id}`)).body)).toEqual(
    expect.arrayContaining(['Élimination', 'Sepsis.pdf']),
  );

  const { id } = files.find(({ name }: { name: string }) => name === 'notes.txt');
  const { url } = (await ada.ask(`GET api/v2/accounts/${ada.id}/attachments/${id}`)).body;
  // The address is absolute, while ask takes a path without its leading slash.
  expect((await ada.ask(`GET ${new URL(url).pathname.slice(1)}`)).body).toContain('simulation');
  expect((await tobias.ask(`GET api/v2/accounts/${tobias.id}/attachments/${id}`)).status).toBe(404);
});
