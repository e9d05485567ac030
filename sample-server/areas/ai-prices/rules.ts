/*
 * Lets people see and change how AI prices are worked out. Reading needs the right to see prices;
 * each change needs an owner or admin and goes through a visit's change with a summary of what was
 * done. Switching the model off also ends the prices that are being worked out, within the same
 * change.
 */
import type { aiPricesCalls } from "../../../src/server-calls/ai-prices";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { refuseUnlessPrices } from "../orgs/roles";
import { MODELS, MODES, priceRules, priceSetting, ruleSuggestions, type StoredRule } from "./rule-tables";
import { stopAiPrices } from "./work";

/** How careful prices are worked out, and the rules they keep to. */
export const ruleCalls = {
  "aiPrices:get": (_args, visit) => {
    refuseUnlessPrices(visit);
    const setting = visit.see(priceSetting, "setting");
    if (!setting) return null;
    // Counts the job lines that this visit can list. Four fifths of them, rounded down, are
    // reported as ready: 12 lines give 9.
    const lines = visit.list(entities, { kind: "item" }).length;
    // A suggestion without a ruleId proposes a new rule and stays. One about a rule that is gone
    // is hidden here, not deleted.
    const suggestions = visit.list(ruleSuggestions).filter(({ ruleId }) => !ruleId || visit.see(priceRules, ruleId));
    return {
      mayChange: visit.role.admin === true,
      setting: { model: setting.model, mode: setting.mode },
      models: MODELS,
      modes: MODES,
      pastLines: { lines, ready: Math.floor(lines * 0.8) },
      suggestions: suggestions.map(withId),
      book: { rules: visit.list(priceRules).map(withId) },
    };
  },

  "aiPrices:set": ({ model, mode }, visit) => {
    refuseUnlessAdmin(visit);
    visit.change({ summary: "Changed how AI prices work" }, (records) => {
      // Just the members that were given are written, so setting the mode alone leaves the model
      // as it was.
      records.patch(priceSetting, "setting", { ...(model && { model }), ...(mode && { mode }) });
      if (model === "off") stopAiPrices(records, visit);
    });
  },

  "aiPrices:decideSuggestion": ({ id, take }, visit) => {
    refuseUnlessAdmin(visit);
    const { kind, ruleId = "", rule } = visit.get(ruleSuggestions, id);
    visit.change(
      { summary: take ? "Took a suggested pricing rule" : "Turned down a suggested pricing rule" },
      (records) => {
        // Goes whether it is taken or turned down, so it can't be decided twice.
        records.remove(ruleSuggestions, id);
        if (!take) return;
        // Removing and changing need the rule that the suggestion names; with a different kind,
        // the rule it brings is added, switched on.
        if (kind === "remove") records.remove(priceRules, ruleId);
        else if (kind === "change") records.patch(priceRules, ruleId, { ...rule });
        else if (rule) records.add(priceRules, { ...rule, on: true });
      },
    );
  },

  "aiPrices:setRuleOn": ({ id, on }, visit) => changeRule(visit, id, { on }),

  "aiPrices:saveRule": ({ id, rule }, visit) => {
    // Zero passes, since it is a number; a missing value or a text is refused.
    if (typeof rule.effect?.value !== "number") throw new Refusal(422, "A rule needs its number.");
    changeRule(visit, id, rule);
  },

  "aiPrices:removeRule": ({ id }, visit) => {
    refuseUnlessAdmin(visit);
    // Read before the removal, because the summary needs the name.
    const { name } = visit.get(priceRules, id);
    visit.change({ summary: `Removed the pricing rule ${name}` }, ({ remove }) => {
      remove(priceRules, id);
    });
  },
} satisfies Partial<Answers<typeof aiPricesCalls>>;

const withId = <R extends { _id: string }>({ _id, ...members }: R) => ({ id: _id, ...members });

/**
 * Serves both the switch and the saving of a rule. The name is read before the patch, so the
 * summary of a renaming tells the old one.
 */
function changeRule(visit: Visit, id: string, members: Partial<StoredRule>): void {
  refuseUnlessAdmin(visit);
  const { name }: StoredRule = visit.get(priceRules, id);
  visit.change({ summary: `Changed the pricing rule ${name}` }, ({ patch }) => patch(priceRules, id, members));
}

function refuseUnlessAdmin({ role }: Visit): void {
  if (!role.admin) throw new Refusal(403, "An owner or admin looks after the pricing rules.");
}
