import { clearUser, initSentry, setMoreInfo, warnMessage } from './errorReporter';

const mockSent: unknown[] = [];
jest.mock('./errorClient', () => ({
  startErrorClient: () => ({
    send: (text: string) => mockSent.push(text),
    setTags: (tags: object) => mockSent.push(tags),
  }),
}));

test('reports wait for the client, keep their order, and carry no secrets', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  warnMessage('Client error : 500 https://places.example/a?key=k3y&q=Laval&access_token=t - null');
  setMoreInfo(42, 'production');
  expect(mockSent).toEqual([]);

  await initSentry();
  warnMessage('https://api.example/a?query=Ann%20Lee&page=2&searchQuery=b&search=c&customStatus=d');
  clearUser();

  expect(mockSent).toEqual([
    'Client error : 500 https://places.example/a?key=***&q=Laval&access_token=*** - null',
    { accountId: '42', domainType: 'production' },
    'https://api.example/a?query=***&page=2&searchQuery=***&search=***&customStatus=***',
    { accountId: '', domainType: '' },
  ]);
});
