/** A value that the assistant has read somewhere and proposes for a field of a job. */
export interface FieldSuggestion {
  id: string;
  /** The attribute that it would fill. */
  field: string;
  label?: string;
  /** "date" and "datetime" mark dates. */
  type?: string;
  value: string;
  /** Who sent the e-mail that it was read from. */
  from?: string;
  /** The words that say it. */
  quote?: string;
  /** A longer passage, where there is no quote. */
  excerpt?: string;
}

/** A step that the assistant proposes for a job as a whole; its kind says what else it carries. */
export interface JobLevelSuggestion {
  id: string;
  kind: string;
  title: string;
  detail: string;
  jobId: string;
  /** Empty when the user's role may not take this step. */
  actions: { key: string; label: string }[];
}
