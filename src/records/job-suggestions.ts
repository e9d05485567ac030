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

/** One way to take a step, as its button says it. */
export interface StepAction {
  key: string;
  label: string;
}

interface Step<Kind extends string> {
  id: string;
  kind: Kind;
  title: string;
  detail?: string;
  jobId: string;
  /** Empty when the user's role may not take this step. */
  actions?: StepAction[];
}

/** The names of the lines that one product is for. */
export interface ProductLines {
  product: string;
  names?: string[];
}

/** Filling in lines from the products that they are. */
export interface FillIn extends Step<"fill_in"> {
  /** The ids of the lines that aren't matched to a product yet. */
  toMatch?: string[];
  groups?: ProductLines[];
  unmatched?: number;
  note?: string;
  pricesNote?: string;
  lines?: { name?: string }[];
}

/** Bringing lines up to date with a product that has changed. */
export interface BehindProduct extends Step<"behind_product"> {
  lines?: { id: string; name: string; product: string }[];
  groups?: ProductLines[];
}

/** Marking lines done that have gone out. */
export interface CloseOut extends Step<"close_out"> {
  /** `to` says where each went. */
  lines?: { id: string; code?: string; name: string; to: string }[];
}

/** Recording that the customer has said yes to proofs. */
export interface ProofsApproved extends Step<"proofs_approved"> {
  /** The customer meant those that are `named`. */
  proofs?: { fileId: string; named?: boolean; hasPreview?: boolean; line?: string }[];
}

/** Starting the invoice of a job that is finished. */
export interface ReadyToInvoice extends Step<"ready_to_invoice"> {
  photos?: { _id: string; hasPreview?: boolean }[];
}

/** Moving a job to lost, since its quote was declined. */
export interface QuoteDeclined extends Step<"quote_declined"> {
  lostLabel?: string;
}

/** A step that the assistant proposes for a job as a whole. */
export type JobLevelSuggestion = FillIn | BehindProduct | CloseOut | ProofsApproved | ReadyToInvoice | QuoteDeclined;

/** What has come of taking a suggestion; each kind tells its own. */
export interface TakenSuggestion {
  /** How many lines are done. */
  closed?: number;
  /** How many proofs have the customer's yes, and how many had to be left out. */
  approved?: number;
  leftOut?: number;
  /** The invoice that was started, and whether the job has moved along. */
  reference?: string;
  moved?: boolean;
  /** Where the job is now, and the change that takes it back. */
  stageLabel?: string;
  undoChangeId?: string;
}
