/** A phone doesn't take the end of a drag for a tap. */
export const ignoreClickAfterDrag = () => {};
