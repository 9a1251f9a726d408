const word = '[^\\s@".,;:\\\\<>()[\\]]+';
const local = `(?:${word}(?:\\.${word})*|"[^\\n\\r]+")`;
const domain = '(?:\\[\\d{1,3}(?:\\.\\d{1,3}){3}]|(?:[a-z\\d-]+\\.)+[a-z]{2,})';
const address = new RegExp(`^${local}@${domain}$`, 'i');

/** Whether a text is a well-formed e-mail address. */
export const isValid = (text: string) => address.test(text);
