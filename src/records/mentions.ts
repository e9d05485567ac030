/** A record that may be named in a message. */
export interface MentionItem {
  kind: string;
  id: string;
  label: string;
  /** Tells it from others of the same name. */
  hint?: string;
}

export interface MentionSearch {
  /** What the user has opened lately. */
  suggested: MentionItem[];
  /** What matches the typed text. */
  results: MentionItem[];
}
