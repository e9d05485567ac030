/*
 * Reads the AI price settings once and shows them in three sections: how it works, suggested
 * changes and the rules. One `useActions` serves the whole screen, so a change started in one
 * section makes the controls of the others rest through `busy`. No section keeps a copy of the
 * settings: what is shown comes from the read, and changes go to the server through `change`.
 */
import { useRpc } from "@/app-frame/reading/use-rpc";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { Row, RowIcon } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { useActions } from "@/screen-kit/use-action";
import { changeSetting, type RulesProps } from "./change-rules";
import { choiceWords, complete, pastLinesWords } from "./rule-words";
import { RulesSection } from "./rules-section";
import { SuggestionsSection } from "./suggestions-section";

/** How prices are worked out from the business's own past jobs, and by which rules. */
export function AiPricesScreen() {
  // The switches show what the server has.
  const { run: change, busy } = useActions();
  return (
    <Loaded read={useRpc("aiPrices:get")} gone={<NotOn />}>
      {(answer) => {
        // Has to come before the sections, as they take lengths and go through lists without
        // asking whether they are there.
        const settings = complete(answer);
        return (
          <Page>
            <HowItWorks settings={settings} change={change} />
            {settings.suggestions.length > 0 && <SuggestionsSection settings={settings} change={change} busy={busy} />}
            <RulesSection settings={settings} change={change} busy={busy} />
          </Page>
        );
      }}
    </Loaded>
  );
}

const NotOn = () => (
  <Empty
    icon="sparkles-outline"
    title="AI prices isn't on for your business yet"
    body="It works out quote prices from your own past jobs. Ask Zovri to turn it on."
  />
);

/**
 * Takes no `busy`, since its rows open a chooser and have nothing to disable.
 */
function HowItWorks({ settings, change }: Omit<RulesProps, "busy">) {
  const { mayChange, setting, models, modes, pastLines } = settings;
  const choose = useChooser();
  // Gives the key of what was picked; the blurb becomes the second line of each option, and the
  // present choice is marked.
  const pick = async (title: string, choices: typeof models, current: string) => {
    const options = choices.map(({ key, label, blurb }) => ({ key, label, subtitle: blurb, current: key === current }));
    return choose({ title, options });
  };
  const pickModel = async () => {
    // The question comes before `change`, so the screen isn't busy while the chooser is open.
    // Without a pick nothing is sent.
    const model = await pick("How careful", models, setting.model);
    if (model) change(() => changeSetting({ model }));
  };
  const pickMode = async () => {
    // Just the mode is sent, so a model that is out of date on screen doesn't go along with it.
    const mode = await pick("What it does with a price", modes, setting.mode);
    if (mode) change(() => changeSetting({ mode }));
  };
  // With the model "off" the row for the mode goes, as there are no prices to do anything with.
  // Without `mayChange` the rows stay readable but get no `onPress`.
  return (
    <Section
      title="How it works"
      note="A new job's lines are priced as soon as they're read, from your own past jobs, with your product, material or rate card price beside it when they differ. Uses credits."
    >
      <Rows>
        <Row
          title="How careful"
          subtitle={choiceWords(models, setting.model)}
          whole
          left={<RowIcon icon="sparkles-outline" />}
          onPress={mayChange ? pickModel : undefined}
        />
        {setting.model !== "off" && (
          <Row
            title="With each price"
            subtitle={choiceWords(modes, setting.mode)}
            whole
            left={<RowIcon icon="pricetag-outline" />}
            onPress={mayChange ? pickMode : undefined}
          />
        )}
        <Row {...pastLinesWords(pastLines)} whole left={<RowIcon icon="time-outline" />} />
      </Rows>
    </Section>
  );
}
