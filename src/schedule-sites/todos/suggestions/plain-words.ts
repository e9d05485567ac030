/** A text as it is compared: small letters without accents or apostrophes. */
export const plain = (text: string): string =>
  text
    .toLowerCase()
    .normalize("NFKD")
    .replace(/[\u0300-\u036f’']/g, "");

const WORD = /[a-z0-9]+/g;

export const wordsIn = (text: string): string[] => plain(text).match(WORD) ?? [];
