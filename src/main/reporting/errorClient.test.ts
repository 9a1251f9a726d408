import * as Sentry from '@sentry/react-native';
import { startErrorClient } from './errorClient';

jest.mock('@sentry/react-native', () => ({ init: jest.fn() }));

test('no request is noted with its secrets, neither by the phone’s own part nor by ours', () => {
  startErrorClient();
  const options = jest.mocked(Sentry.init).mock.lastCall?.[0];
  expect(options).toMatchObject({ enableNetworkBreadcrumbs: false });
  const noted = options?.beforeBreadcrumb?.({ data: { url: 'https://files.example/7?token=secret', status: 200 } });
  expect(noted?.data).toEqual({ url: 'https://files.example/7?token=***', status: 200 });
});
