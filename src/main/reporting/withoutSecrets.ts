/** Addresses go into error reports; the keys and tokens of their parameters don't. */
export const withoutSecrets = (text: string) =>
  text.replace(/([?&][\w-]*(?:key|token|signature|credential)[\w-]*=)[^&\s]*/gi, '$1***');
