import type { ReactNode } from "react";

/** Android has rules of its own for where a line ends within a mail address. */
export const withAddressBreaks = (words: string): ReactNode => words;
