type Words = string | number | false | null | undefined;

/** What there is of these, in one line: "JP1040 · Shopfront". */
export const joined = (words: readonly Words[], between = " · "): string => words.filter(Boolean).join(between);
