test('the application takes only those links of the hospital’s web host that it can open', () => {
  process.env.LINK_HOST = 'my.tolvix.example';
  const { android } = require('./app.config').default;
  const patterns = android.intentFilters[0].data.map(({ pathPattern }: { pathPattern: string }) => `^${pathPattern}$`);
  const isTaken = (path: string) => patterns.some((pattern: string) => new RegExp(pattern).test(path));
  const known = ['/', '/calendars/all', '/calendars/all/', '/calendars/my-requests/pending'];
  expect([...known, '/login', '/calendars', '/calendars/all/print', '/documents/7'].filter(isTaken)).toEqual(known);
});
