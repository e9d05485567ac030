import type { AsItCame } from "./as-it-came";
import type { CitePlace, LineCite } from "./citations";
import type { StepSides } from "./steps";

/** How a line like this one was made for an earlier job. */
export type PastSteps = AsItCame<{
  /** That line and its job, by their names. */
  past: { name: string; job: string };
  steps: { name: string; materials?: { name?: string }[]; sided?: StepSides }[];
}>;

/** What AI prices makes of a line that isn't kept yet, in dollars ex GST. */
export type ProposedAiPrice = AsItCame<{
  total?: number;
  why?: string;
  /** The user has taken the business's own price instead. */
  declined?: boolean;
}>;

/** What is read out of e-mails, photos and files about a piece of work. */
interface ReadLine {
  /** The sender's own code for it. */
  code?: string;
  width_mm?: number;
  height_mm?: number;
  /** In words. */
  material?: string | null;
  specification?: string;
  sided?: string;
  /** The price that stands there, in dollars. */
  total?: number;
  /** Empty when nothing that was sent backs the line; missing when nothing is said about that. */
  cite?: LineCite[];
}

/** What is settled about such a line before its job is made. Null clears what was there. */
interface LineSetUp {
  materialKey?: string | null;
  materialTypeId?: string | null;
  materialOptions?: Record<string, string> | null;
  supplierItemId?: string | null;
  pastSteps?: PastSteps | null;
  /** It isn't made like the line before it. */
  pastSkip?: boolean;
  aiPrice?: ProposedAiPrice | null;
}

/** A line of a job that isn't made yet, from a template or read from what a customer sent. */
export type ProposalLine = AsItCame<
  ReadLine &
    LineSetUp & {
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
>;

/** What the lines' words leave open about a material: which colour, which finish. */
export interface MaterialQuestion {
  typeId: string;
  /** The axis of the material that it asks for. */
  axisKey: string;
  /** Of the material. */
  name?: string;
  values?: string[];
  /** What the customer had last time, and where that stands, in words. */
  last?: string;
  lastFrom?: string;
  /** What the business takes as a rule. */
  standard?: string;
}

/** A question whose answer is put in wherever the job has its blank. */
export type BlankField = AsItCame<{
  key: string;
  /** The blank's name, by which it is answered. */
  name: string;
  label: string;
  required?: boolean;
  /** "text", "number" or "date". */
  type?: string;
  hint?: string;
  default?: string;
}>;

/** A job as the server would make it. It goes back as it came. */
export type JobProposal = AsItCame<{
  name?: string | null;
  customerId?: string | null;
  lines: ProposalLine[];
  /** What the lines' citations point into. */
  cited?: CitePlace[];
  notes?: string | null;
  /** The customer's own number for it. */
  reference?: string | null;
  dueDate?: string | null;
  /** Where it goes, or is installed. */
  site?: string | null;
  blankFields?: BlankField[];
  /** The questions by their names alone, from a server that doesn't know more of them. */
  blanks?: string[];
  /** The questions that must still be answered. */
  missing?: string[];
  /** What is wrong with the choices, in words. */
  choiceProblems?: string[];
}>;

/** What the user says about one line. */
export interface LineChoice {
  include?: boolean;
  /** Null while the box is empty. */
  quantity?: number | null;
}
