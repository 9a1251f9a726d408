import * as analytics from '../main/reporting/analytics';
import { setLandingPage } from '../main/session/sessionState';
import { sceneChanged } from './sceneActions';
import { configureStore } from './store';

const tracked = jest.spyOn(analytics, 'trackScreen').mockImplementation();
let store: ReturnType<typeof configureStore>;
const scene = () => store.getState().navigation.currentScene;

beforeEach(() => {
  jest.useFakeTimers();
  tracked.mockClear();
  store = configureStore();
});
afterEach(() => jest.useRealTimers());

test('a scene that was left before it stood is not taken for the one in front', () => {
  store.dispatch(sceneChanged('meeting'));
  store.dispatch(sceneChanged('meetingEdit'));
  expect(scene()).toBe('meeting');
  store.dispatch(sceneChanged('contacts'));
  jest.runAllTimers();
  expect(scene()).toBe('contacts');

  store.dispatch(sceneChanged('meetingEdit'));
  jest.runAllTimers();
  expect(scene()).toBe('meetingEdit');
});

test.each([
  [undefined, 'conversations'],
  ['communication', 'communications'],
])('the first view of the messages with the landing page %s counts as one of the %s', (page, counted) => {
  store.dispatch(setLandingPage(page as never));
  store.dispatch(sceneChanged('messaging'));
  expect(tracked.mock.calls).toEqual([['messaging'], [counted]]);
});
