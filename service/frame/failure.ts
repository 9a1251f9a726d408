const codes: Record<number, string> = {
  400: 'api.errors.invalid',
  401: 'api.errors.unauthorized',
  403: 'api.errors.forbidden',
  404: 'api.errors.not_found',
};

/** Thrown anywhere below a request: the answer is this status with `{"error": error}`. */
export class Failure extends Error {
  constructor(
    readonly status: number,
    readonly error: unknown = codes[status] ?? 'api.errors.unknown',
  ) {
    super(`${status} ${JSON.stringify(error)}`);
  }
}

export const invalid = () => new Failure(400);
export const unauthorized = () => new Failure(401);
export const forbidden = () => new Failure(403);
export const notFound = () => new Failure(404);

/** Does something that no request waits for. When it fails, the others' hospital goes on. */
export function attempt(what: string, action: () => void): void {
  try {
    action();
  } catch (error) {
    console.error(what, error);
  }
}

/** The client logs the user out at this code, whatever it asked for. */
export const hasNotAgreed = () => new Failure(403, 'api.errors.has_not_agreed');
