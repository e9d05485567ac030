/** A line of a job that isn't made yet. */
export interface ProposalLine {
  /** Left out, its name stands for it. */
  key?: string;
  name: string;
  /** An extra, which goes on the job only when it is asked for. */
  optional?: boolean;
  /** Whether an extra is asked for unless the user says otherwise. */
  ticked?: boolean;
  /** "chosen" when the user says how many. */
  quantityMode?: string;
  /** As a rule so many. */
  quantity?: number;
  /** 0 or nothing sets no bound. */
  minQuantity?: number;
  maxQuantity?: number;
}

/** A question whose answer is put in wherever the job has its blank. */
export interface BlankField {
  key: string;
  /** The blank's name, by which it is answered. */
  name: string;
  label: string;
  required?: boolean;
  /** "text", "number" or "date". */
  type?: string;
  hint?: string;
  default?: string;
}

/** A job as the server would make it. It goes back as it came. */
export interface JobProposal {
  name?: string | null;
  customerId?: string | null;
  lines?: ProposalLine[];
  blankFields?: BlankField[];
  /** The questions by their names alone, from a server that doesn't know more of them. */
  blanks?: string[];
  /** The questions that must still be answered. */
  missing?: string[];
  /** What is wrong with the choices, in words. */
  choiceProblems?: string[];
}

/** What the user says about one line. */
export interface LineChoice {
  include?: boolean;
  /** Null while the box is empty. */
  quantity?: number | null;
}
