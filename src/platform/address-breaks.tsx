import type { ReactNode } from "react";

/** Android by itself ends a line within a mail address only at its "@" and its dots. */
export const withAddressBreaks = (words: string): ReactNode => words;
