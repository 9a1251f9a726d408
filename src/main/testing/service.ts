import { configureStore } from '../../app/store';
import type { Account } from '../../models/account';
import { ana } from '../../models/examples';
import type { Json } from '../../models/record';
import { forgetChanges } from '../rest/changes';
import { setupApiAndWebSocketUrl } from '../rest/environment';
import { validSession } from '../session/authenticationState';
import { setAccount } from '../session/sessionState';

export interface Asked {
  /** Method and path, such as "GET api/v2/badges". */
  line: string;
  /** `ids[]=3&ids[]=7` is `{ ids: ['3', '7'] }`. */
  query: Record<string, string | string[]>;
  body?: Json;
  token?: string;
}

/** JSON; a number is a refusal with that status, a `Response` both; "lost" never comes. A function is asked each time. */
type Answer = Json | number | Response | 'lost' | ((asked: Asked) => Answer | Promise<Answer>);

function read(address: string, { method, headers, body }: RequestInit): Asked {
  const { pathname, searchParams } = new URL(address);
  const query = [...new Set(searchParams.keys())].map((name) =>
    name.endsWith('[]') ? [name.slice(0, -2), searchParams.getAll(name)] : [name, searchParams.get(name)],
  );
  return {
    line: `${method} ${pathname.slice(1)}`,
    query: Object.fromEntries(query),
    body: typeof body === 'string' ? JSON.parse(body) : body,
    token: (headers as Record<string, string>).Authorization?.slice('Bearer '.length),
  };
}

/** The hosted service as a test wants it, before each test without answers: whatever isn't told is not found. */
export class TestService {
  /** By method and path; "*" is for all that isn't named. */
  answers: Record<string, Answer> = {};
  asked: Asked[] = [];

  lines = () => this.asked.map(({ line }) => line);

  /** The next request of that line waits until the test gives its answer. */
  hold(line: string) {
    const usual = this.answers[line];
    let give: (answer: Answer) => void = () => {};
    const answer = new Promise<Answer>((resolve) => {
      give = resolve;
    });
    this.answers[line] = () => {
      this.answers[line] = usual;
      return answer;
    };
    return give;
  }

  async answer(address: string, init: RequestInit) {
    const asked = read(address, init);
    this.asked.push(asked);
    let answer = this.answers[asked.line] ?? this.answers['*'] ?? 404;
    while (typeof answer === 'function') answer = await answer(asked);
    if (answer === 'lost') throw new TypeError('Network request failed');
    if (answer instanceof Response) return answer;
    return typeof answer === 'number' ? Response.json({}, { status: answer }) : Response.json(answer);
  }
}

/** For the top of a test file. */
export function playService() {
  const service = new TestService();
  const answer = (address: string, init: RequestInit) => service.answer(address, init);
  const begin = () => {
    jest.spyOn(console, 'warn').mockImplementation();
    jest.spyOn(globalThis, 'fetch').mockImplementation(answer as never);
  };
  beforeEach(() => {
    Object.assign(service, { answers: {}, asked: [] });
    forgetChanges();
    setupApiAndWebSocketUrl('localhost');
    begin();
  });
  afterEach(() => {
    jest.restoreAllMocks();
    // What the test has left under way must not reach a real network.
    begin();
  });
  return service;
}

export function signedInStore(account: Account = ana) {
  const store = configureStore();
  store.dispatch(validSession('token'));
  store.dispatch(setAccount(account));
  return store;
}
