import type { Assignment } from '../../../models/assignment';

/** The order in which the people of one requirement are shown. */
export const AssignmentSorter = {
  /** By the order that the hospital has given them, where it may and has done so for all. */
  sortAll(assignments: readonly Assignment[], hasHospitalReorderProduct = false): Assignment[] {
    const isOrdered = hasHospitalReorderProduct && assignments.every((each) => each.displaySequence !== undefined);
    return [...assignments].sort(
      isOrdered ? (a, b) => (a.displaySequence ?? 0) - (b.displaySequence ?? 0) : AssignmentSorter.sort,
    );
  },

  /** Who begins first, then by last name. */
  sort(a: Assignment, b: Assignment): number {
    const earlier = (a.startTime?.valueOf() ?? 0) - (b.startTime?.valueOf() ?? 0);
    if (earlier !== 0) return earlier;
    const [first, second] = [a, b].map(({ account }) => (account.lastName ?? '').toUpperCase());
    return first === second ? 0 : (first ?? '') < (second ?? '') ? -1 : 1;
  },
};
