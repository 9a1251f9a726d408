/*
 * Turns keys such as `GET a/{id}/c?x=1` into routes once, then looks requests up among them. The
 * constructor sorts the routes and `find` takes the first that fits, so the choice between several
 * fitting routes lies in the sorting alone.
 */
import type { Requests } from './request';

type Answer = Requests[string];

interface Route {
  method: string;
  segments: string[];
  /** A request that is told apart from another one by its query alone. */
  query: [string, string][];
  answer: Answer;
}

export interface Match {
  answer: Answer;
  parts: Record<string, string>;
}

/** Finds the entry for a request. Where a fixed word and a placeholder both fit, the fixed word wins. */
export class Router {
  private readonly routes: Route[];

  constructor(areas: Requests[]) {
    const keys = new Set<string>();
    this.routes = areas.flatMap((area) =>
      Object.entries(area).map(([key, answer]) => {
        // Without this check the later of two equal keys would silently never be reached.
        if (keys.has(key)) throw new Error(`${key} is answered twice`);
        keys.add(key);
        const [method = '', address = ''] = key.split(' ');
        const [path = '', query] = address.split('?');
        return { method, segments: path.split('/'), query: [...new URLSearchParams(query)], answer };
      }),
    );
    // More query conditions come first, or the entry without any would catch those requests too.
    this.routes.sort((a, b) => b.query.length - a.query.length || compareSegments(a.segments, b.segments));
  }

  find(method: string, path: string, query: URLSearchParams): Match | undefined {
    const segments = path.split('/');
    const route = this.routes.find(
      (candidate) =>
        candidate.method === method &&
        candidate.segments.length === segments.length &&
        candidate.segments.every((segment, index) => isPlaceholder(segment) || segment === segments[index]) &&
        candidate.query.every(([name, value]) => query.get(name) === value),
    );
    if (!route) return undefined;
    const parts: Record<string, string> = {};
    route.segments.forEach((segment, index) => {
      // Decoded only after the path was split, so an encoded slash stays within its part: `a%2Fb`
      // gives `a/b`. A malformed escape throws a `URIError`.
      if (isPlaceholder(segment)) parts[segment.slice(1, -1)] = decodeURIComponent(segments[index] ?? '');
    });
    return { answer: route.answer, parts };
  }
}

const isPlaceholder = (segment: string) => segment.startsWith('{');

/**
 * The first position where just one of the two has a placeholder decides: for `a/b/c` and
 * `a/{id}/c` that is the second, giving 0 - 1 = -1, so `a/b/c` goes first.
 */
function compareSegments(a: string[], b: string[]): number {
  for (let index = 0; index < Math.min(a.length, b.length); index++) {
    const difference = Number(isPlaceholder(a[index] ?? '')) - Number(isPlaceholder(b[index] ?? ''));
    if (difference !== 0) return difference;
  }
  return 0;
}
