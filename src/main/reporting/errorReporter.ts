/** Reports a failure that the user need not see. */
export function warnMessage(message: unknown) {
  if (__DEV__) console.warn(message instanceof Error ? message.message : message);
}
