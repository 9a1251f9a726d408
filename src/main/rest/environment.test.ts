import { getRestBaseUrl, getSocketBaseUrl, setupApiAndWebSocketUrl } from './environment';

test.each([
  ['production', 'https://api.tolvix.example', 'https://push.tolvix.example'],
  ['demo', 'https://demo.stg.tolvix.example', 'http://demo.tolvix.example:3000'],
  ['services', 'https://services.stg.tolvix.example', 'http://push.services.stg.tolvix.example'],
  ['localhost', 'http://localhost:3000', 'http://localhost:4100'],
  ['stg', 'https://stg.stg.tolvix.example', 'https://push.stg.stg.tolvix.example'],
  ['team-stg4', 'https://team-stg4.stg.tolvix.example', 'https://push.team-stg4.stg.tolvix.example'],
  ['elsewhere', undefined, undefined],
  ['evil.example/stg', undefined, undefined],
  ['user@stg', undefined, undefined],
])('"%s" points at %s', (deployment, rest, sockets) => {
  setupApiAndWebSocketUrl(deployment);
  expect([getRestBaseUrl(), getSocketBaseUrl()]).toEqual([rest, sockets]);
});
