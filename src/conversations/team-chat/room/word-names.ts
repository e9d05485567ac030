/** First names that are words, too: they only name somebody when written with a capital. */
export const WORD_NAMES: ReadonlySet<string> = new Set(
  `will mark bill rob sue pat art joy hope grace may april june rose ray dawn frank jack max chase drew sky summer faith
  rich guy sandy penny ruby jade amber holly ivy lily daisy crystal angel hunter carter cash lane dale glen reed wade nick
  gene don tad sam tim tom ben dean page paige brook robin mason baker taylor cole price rusty buck hall terry harmony star
  storm river stone miles`.split(/\s+/),
);
