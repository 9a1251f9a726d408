/** Phones have no gallery. */
export const gallery = () => undefined;
