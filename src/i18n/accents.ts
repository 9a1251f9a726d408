/** The text with its letters bare, for finding and ordering names. */
export function withoutAccents(text: string): string {
  return text.normalize('NFD').replace(/[\u0300-\u036f]/g, '');
}

const plain = (text: string) => withoutAccents(text).toLowerCase();

/** Whether a text holds all words of a search, in any order. */
export function holdsWords(text: string, search: string) {
  const words = plain(search).split(/\s+/).filter(Boolean);
  return words.length > 0 && words.every((word) => plain(text).includes(word));
}
