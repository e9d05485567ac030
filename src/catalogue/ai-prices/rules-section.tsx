/*
 * Lists the pricing rules and lets whoever may change them edit a number, switch a rule or remove
 * it. Switching and removing run through `change`, so they share the screen's `busy`; a number is
 * edited in `editField`, which has its own save. A rule can be removed by holding its row or
 * through the button below the list, and both end in `removeRule`, which asks first.
 */
import { readKey } from "@/app-frame/reading/use-rpc";
import type { PriceRule } from "@/records/ai-price-rules";
import { Button } from "@/screen-kit/button";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { editField } from "@/screen-kit/edit/edit-field";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { Toggle } from "@/screen-kit/toggle";
import { type RulesProps, removeRule, switchRule } from "./change-rules";
import { effectText, ruleFacts, ruleTitle } from "./rule-words";

/** The rules that prices keep to. Their words are written on the website. */
export function RulesSection({ settings, change, busy }: RulesProps) {
  const { mayChange } = settings;
  const { rules } = settings.book;
  const choose = useChooser();
  // Runs inside `change` from the choice to the save, unlike the choosers for the model and the
  // mode.
  const removeOne = async () => {
    const options = rules.map(({ id, name, effect }) => ({ key: id, label: name, subtitle: effectText(effect) }));
    const picked = await choose({ title: "Remove which rule?", options });
    // Closing the chooser gives no key that a rule has, so nothing is found and nothing is
    // removed.
    const rule = rules.find(({ id }) => id === picked);
    if (rule) await removeRule(rule);
  };
  return (
    <>
      <Section title="Your pricing rules" note="Tap a rule to change its number. Add or reword rules on the website.">
        {rules.length ? (
          <Rows>
            {rules.map((rule) => (
              <RuleRow key={rule.id} rule={rule} mayChange={mayChange} change={change} busy={busy} />
            ))}
          </Rows>
        ) : (
          <Row
            title="No rules yet"
            subtitle="Write them from your past jobs on the website, or add your own there."
            whole
          />
        )}
      </Section>
      {mayChange && rules.length > 0 && <Button label="Remove a rule" kind="soft" onPress={() => change(removeOne)} />}
    </>
  );
}

interface RuleRowProps extends Omit<RulesProps, "settings"> {
  rule: PriceRule;
  mayChange: boolean;
}

function RuleRow({ rule, mayChange, change, busy }: RuleRowProps) {
  const { id, name, effect, evidence, on } = rule;
  // `evidence` may be null, which `meta` gets as undefined.
  const words = { title: ruleTitle(rule), subtitle: ruleFacts(rule), meta: evidence ?? undefined, whole: true };
  // Leaves before any handler or switch is made, so a reader gets the words alone.
  if (!mayChange) return <Row {...words} />;
  // A note has no number to edit, so a tap does nothing, though it can still be held to remove it
  // or switched. A rule that came without an effect was made a note by `complete` and lands here
  // too.
  return (
    <Row
      {...words}
      chevron={false}
      onPress={effect.kind === "note" ? undefined : () => editNumber(rule)}
      onLongPress={() => change(() => removeRule(rule))}
      holdLabel="Remove"
      right={
        <Toggle
          accessibilityLabel={`Use ${name ?? "this rule"}`}
          value={on}
          disabled={busy}
          onValueChange={(isOn) => change(() => switchRule(id, isOn))}
        />
      }
    />
  );
}

/** A rule is saved as a whole, and somebody else may have switched or reworded it meanwhile. */
const GOES_ALONG = (["name", "when", "customer", "words", "evidence", "until", "on"] as const).map(
  (name) => `rule.${name}` as const,
);

/**
 * Sends the rule with all its fields and puts the typed number in at `rule.effect.value`. The
 * values in `args` are those on screen; `along` names the ones that may have changed since. A new
 * field of a rule has to be added to both, or it would be missing from what is saved. Percentages
 * go as typed, 27.5 for 27.5%; every other kind is labelled in dollars.
 */
const editNumber = ({ id, name, when, customer, words, effect, evidence, until, on }: PriceRule) =>
  editField({
    title: name,
    label: effect.kind === "percent" ? "By (%)" : "Amount ($)",
    value: effect.value,
    path: "aiPrices:saveRule",
    args: { id, rule: { name, when, customer, words, effect, evidence, until, on } },
    key: "rule.effect.value",
    number: true,
    required: true,
    // Its kind stays as it was read, since the number was typed for that.
    record: { of: readKey("aiPrices:get"), at: ["book", "rules", id], as: "effect.value", along: GOES_ALONG },
  });
