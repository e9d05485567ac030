/*
 * Lists, takes and dismisses what is proposed for a job. Proposals for single fields have their
 * own table and are handled directly; steps go through the rules of their kind. A stored step is
 * only a candidate: its rule's offer looks at the job as it is now, and a step without an offer is
 * neither listed nor open to being taken or dismissed.
 */
import type { JobLevelSuggestion } from "../../../src/records/job-suggestions";
import { roleAccess } from "../../../src/records/role-pages";
import type { jobSuggestionsCalls } from "../../../src/server-calls/job-suggestions";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { refuseUnlessEditsJobs } from "../orgs/roles";
import { behindProduct } from "./behind-product";
import { closeOut } from "./close-out";
import { fieldsOffered, fillField } from "./fields";
import { fillIn } from "./fill-in";
import { proofsApproved } from "./proofs-approved";
import { quoteDeclined } from "./quote-declined";
import { readyToInvoice } from "./ready-to-invoice";
import type { StepRules, StoredSuggestion } from "./rows";
import { fieldSuggestions, suggestionOf, suggestions, suggestionsOn } from "./tables";

/**
 * The mapped type asks for rules for each kind, so a new kind doesn't compile until it is listed
 * here.
 */
const RULES: { [Kind in JobLevelSuggestion["kind"]]: StepRules<Kind> } = {
  fill_in: fillIn,
  behind_product: behindProduct,
  close_out: closeOut,
  proofs_approved: proofsApproved,
  ready_to_invoice: readyToInvoice,
  quote_declined: quoteDeclined,
};

/** The kinds that only newer apps can show. */
const NEWER: readonly string[] = ["behind_product"];

/** The steps that are proposed for a job now. */
export const stepsOffered = (jobId: string, knows: readonly string[], visit: Visit): JobLevelSuggestion[] =>
  suggestionsOn(jobId, visit)
    .filter(({ kind }) => !NEWER.includes(kind) || knows.includes(kind))
    .flatMap((stored) => {
      const { _id: id, kind, hiddenFor } = stored;
      const { offer, about } = RULES[kind];
      const offered = offer(stored, visit);
      // A dismissed step stays away while about still gives the text kept in hiddenFor, and
      // returns once that differs. The check for undefined keeps kinds without about from counting
      // as hidden.
      if (!offered || (hiddenFor !== undefined && hiddenFor === about?.(stored, visit))) return [];
      return [{ id, jobId, kind, ...offered } as JobLevelSuggestion];
    });

/**
 * Either right is enough to see suggestions; taking or dismissing one is checked separately.
 */
function refuseUnlessShown({ role }: Visit): void {
  const { lead, editJobs } = roleAccess(role);
  if (!lead && !editJobs) throw new Refusal(403, "Suggestions are for those who run the job.");
}

export const jobSuggestionsAnswers: Answers<typeof jobSuggestionsCalls> = {
  "jobSuggestions:list": ({ jobId }, visit) => {
    visit.get(entities, jobId);
    refuseUnlessShown(visit);
    return fieldsOffered(jobId, visit);
  },

  "jobSuggestions:job": ({ jobId, knows }, visit) => {
    visit.get(entities, jobId);
    refuseUnlessShown(visit);
    return stepsOffered(jobId, knows, visit);
  },

  "jobSuggestions:take": ({ id, action = "" }, visit) => {
    // The id may belong to either table, so the fields are tried first. fillField checks the role
    // itself.
    const field = visit.see(fieldSuggestions, id);
    if (field) {
      fillField(field, visit);
      return {};
    }
    const stored = stepThere(id, visit);
    const { offer, take } = RULES[stored.kind];
    // The actions in an offer depend on the role, so looking for the key among them is also the
    // check of rights. A kind without take is refused as well.
    const isOffered = offer(stored, visit)?.actions?.some(({ key }) => key === action);
    if (!take || !isOffered) throw new Refusal(403, "Ask the office to do this.");
    const taken = take(stored, action, visit);
    // The step may have no row under this id at this point, so it is looked up before it is
    // removed.
    if (visit.see(suggestions, id)) visit.quietly(({ remove }) => remove(suggestions, id));
    return taken;
  },

  "jobSuggestions:dismiss": ({ id }, visit) => {
    refuseUnlessEditsJobs(visit);
    if (visit.see(fieldSuggestions, id)) {
      visit.quietly(({ remove }) => remove(fieldSuggestions, id));
      return;
    }
    const stored = stepThere(id, visit);
    // With about, the row is kept along with what it was about when dismissed; without it, the row
    // goes for good.
    const hiddenFor = RULES[stored.kind].about?.(stored, visit);
    visit.quietly(({ add, remove }) => {
      if (hiddenFor === undefined) remove(suggestions, id);
      else add(suggestions, { ...stored, hiddenFor });
    });
  },
};

function stepThere(id: string, visit: Visit): StoredSuggestion {
  const stored = suggestionOf(id, visit);
  if (!stored || !RULES[stored.kind].offer(stored, visit))
    throw new Refusal(422, "Somebody has dealt with that already.");
  return stored;
}
