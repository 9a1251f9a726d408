import type { AppDispatch, RootState } from '../../app/store';

type Creator<Type extends string, Arguments extends unknown[], Fields> = {
  (...args: Arguments): { type: Type } & Fields;
  type: Type;
};

/**
 * A creator of plain actions whose payload fields stand beside `type`; a reducer's `addCase` takes it as it is:
 * `const rename = action('notes/RENAME', (id: number, title: string) => ({ id, title }))`.
 */
export function action<Type extends string>(type: Type): Creator<Type, [], unknown>;
export function action<Type extends string, Arguments extends unknown[], Fields extends object>(
  type: Type,
  fields: (...args: Arguments) => Fields,
): Creator<Type, Arguments, Fields>;
export function action(type: string, fields?: (...args: unknown[]) => object) {
  return Object.assign((...args: unknown[]) => ({ type, ...fields?.(...args) }), { type });
}

/** An asynchronous action: it is called at once, and dispatching it gives its result. */
export type AsyncAction<Result = void> = (dispatch: AppDispatch, getState: () => RootState) => Result;
