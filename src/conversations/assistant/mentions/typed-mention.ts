interface MentionQuery {
  /** What was typed behind the "@". */
  text: string;
  /** Where the "@" stands. */
  start: number;
}

/** The name that is being typed at the caret, if one is. An "@" within a word, as in an address, begins none. */
export function typedMention(text: string, caret: number): MentionQuery | undefined {
  const typed = /(?:^|\s)@([^\s@]{0,40})$/.exec(text.slice(0, caret))?.[1];
  return typed === undefined ? undefined : { text: typed, start: Math.min(caret, text.length) - typed.length - 1 };
}
