/** Of every account. */
export const commonProducts = ['PROFILE_LICENSE_VALIDATION'];
