import { Fragment, type ReactNode } from "react";

/** A browser would end a line anywhere within a long mail address; here only at its "@" and its dots. */
export function withAddressBreaks(words: string): ReactNode {
  const pieces = words.split(/(\S+@\S+)/).flatMap((part) => (part.includes("@") ? part.split(/(?=[@.])/) : part));
  if (pieces.length < 2) return words;
  return pieces.map((piece, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: a piece is nothing but its place and its words
    <Fragment key={index}>
      {/^[@.]/.test(piece) && <wbr />}
      {piece}
    </Fragment>
  ));
}
