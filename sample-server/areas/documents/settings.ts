/*
 * Holds the one record of what the business's papers say and how they look, and answers the calls
 * that read or change it. Reads go through settingsOf and writes through change, which asks for an
 * admin first. A setter for a nested member passes that member whole, with the stored values
 * spread under the new ones, so that its other values stay. The GST rate and whether GST is added
 * are worked out from the stored tax at each call.
 */
import type { CardPayments, DocumentLayouts } from "../../../src/records/document-settings";
import { PAPER_JOB_FIELDS } from "../../../src/records/document-settings";
import { businessTax, chargesGst, gstRateFor, gstSays } from "../../../src/records/tax";
import type { documentsCalls } from "../../../src/server-calls/documents";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { type Row, table } from "../../engine/table";

interface PaperSettings extends Row {
  /**
   * Neither the rate nor its wording is stored; both come from the tax functions when somebody
   * asks.
   */
  tax: { country?: string; gstRegistered?: boolean };
  cards: CardPayments;
  scanCode: boolean;
  layouts: DocumentLayouts;
}

/** The one record of its table. */
const SETTINGS = "paper-settings";

/**
 * Every job field starts on both papers. The entries after the spread replace two of those, so the
 * description begins on quotes alone and the customer's order number on invoices alone.
 */
const paperSettings = table<PaperSettings>(SETTINGS, () => [
  {
    _id: SETTINGS,
    tax: { country: "AU" },
    cards: { acceptsCards: true, brands: ["visa", "mastercard"] },
    scanCode: true,
    layouts: {
      saved: [
        { id: "layout-plain", name: "Plain, for builders", from: "Made from an invoice of last year" },
        { id: "layout-photos", name: "With a photo of every sign" },
      ],
      jobFields: {
        ...Object.fromEntries(PAPER_JOB_FIELDS.map((field) => [field, ["quote", "invoice"]])),
        description: ["quote"],
        customerPo: ["invoice"],
      },
    },
  },
]);

export const settingsOf = ({ list }: Pick<Visit, "list">): PaperSettings => {
  const [settings] = list(paperSettings);
  // There are no defaults to fall back on, so a missing record ends the request.
  if (!settings) throw new Refusal(500, "The business has no settings for its papers.");
  return settings;
};

/** What new papers add to their lines. */
export const gstRate = (reader: Pick<Visit, "list">): number => gstRateFor(settingsOf(reader).tax);
export const addsGst = (reader: Pick<Visit, "list">): boolean => chargesGst(settingsOf(reader).tax);

function change(visit: Visit, members: Partial<PaperSettings>): void {
  // All the setters below write through here, so this one check covers them.
  if (!visit.role.admin) throw new Refusal(403, "An owner or admin changes what quotes and invoices say.");
  visit.quietly(({ patch }) => patch(paperSettings, SETTINGS, members));
}

/** What quotes, invoices and job sheets say of the business. */
export const settingsCalls = {
  "documents:tax": (_args, visit) => {
    // The two underscored names are there to be dropped: what is left in tax goes into the answer
    // and into gstSays.
    const { countrySaid: _said, rate: _rate, ...tax } = businessTax(settingsOf(visit).tax);
    return { ...tax, says: gstSays(tax) };
  },
  "documents:setTax": (said, visit) => change(visit, { tax: { ...settingsOf(visit).tax, ...said } }),

  "documents:layouts": (_args, visit) => settingsOf(visit).layouts,
  "documents:setLayout": ({ kind, layoutId }, visit) =>
    change(visit, { layouts: { ...settingsOf(visit).layouts, [kind]: layoutId ?? undefined } }),

  "documents:cards": (_args, visit) => settingsOf(visit).cards,
  "documents:setCards": ({ note, ...said }, visit) => {
    const { cards } = settingsOf(visit);
    // An undefined note keeps the stored one, null removes it, and a text replaces it.
    change(visit, { cards: { ...cards, ...said, note: note === undefined ? cards.note : (note ?? undefined) } });
  },

  "documents:jobSheet": (_args, visit) => ({ scanCode: settingsOf(visit).scanCode }),
  "documents:setJobSheet": ({ scanCode }, visit) => change(visit, { scanCode }),
} satisfies Partial<Answers<typeof documentsCalls>>;
