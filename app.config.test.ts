import { getSocketBaseUrl, setupApiAndWebSocketUrl } from './src/main/rest/environment';

/** The build's settings in this environment. */
function configOf(environment: Record<string, string>) {
  Object.assign(process.env, environment);
  jest.resetModules();
  return require('./app.config').default;
}

test('the application takes only those links of the hospital’s web host that it can open', () => {
  const { android } = configOf({ LINK_HOST: 'my.tolvix.example' });
  const patterns = android.intentFilters[0].data.map(({ pathPattern }: { pathPattern: string }) => `^${pathPattern}$`);
  const isTaken = (path: string) => patterns.some((pattern: string) => new RegExp(pattern).test(path));
  const known = ['/', '/calendars/all', '/calendars/all/', '/calendars/my-requests/pending'];
  expect([...known, '/login', '/calendars', '/calendars/all/print', '/documents/7'].filter(isTaken)).toEqual(known);
});

test('iOS reaches the sockets of every deployment, without encryption never in production', () => {
  const open = ['production', 'demo', 'services', 'first-stg'].flatMap((deployment) => {
    setupApiAndWebSocketUrl(deployment);
    const { protocol, hostname } = new URL(getSocketBaseUrl() ?? '');
    return protocol === 'http:' ? [hostname] : [];
  });
  const exceptions = (environment: string) =>
    Object.keys(
      configOf({ EXPO_PUBLIC_ENVIRONMENT: environment }).ios.infoPlist.NSAppTransportSecurity.NSExceptionDomains,
    );
  expect(exceptions('demo')).toEqual(open);
  expect(exceptions('production')).toEqual([]);
});
