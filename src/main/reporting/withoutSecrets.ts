const secret = '[\\w-]*(?:key|token|signature|credential)[\\w-]*';
// What somebody has typed, which may be about patients.
const typed = 'query|searchQuery|search|customStatus';
const parameter = new RegExp(`([?&](?:${secret}|${typed})=)[^&\\s]*`, 'gi');

/** Addresses go into error reports; the keys, tokens and words in their parameters don't. */
export const withoutSecrets = (text: string) => text.replace(parameter, '$1***');
