/*
 * Gathers everything a template leaves open and starts the job with it. Answers, line choices and
 * the typed day share one state object, which holds only what the user has said; the proposal and
 * the plan supply the rest while rendering. Newly added dates are kept apart, because they are
 * settled first when saving and then go to startJob as an argument of their own.
 */
import { useState } from "react";
import { openJob } from "@/app-frame/opening/open-job";
import type { DatesPlan, NewJobDate } from "@/records/job-dates";
import type { JobProposal } from "@/records/job-proposals";
import { isDay } from "@/records/time";
import { Button } from "@/screen-kit/button";
import { Field } from "@/screen-kit/field";
import { Hint } from "@/screen-kit/hint";
import { settledDates } from "@/screen-kit/jobs/add-new-job-dates";
import { MovedDates } from "@/screen-kit/jobs/moved-dates";
import { NewJobDates } from "@/screen-kit/jobs/new-job-dates";
import { Page } from "@/screen-kit/page/page";
import { Rows } from "@/screen-kit/rows";
import { useFormScreen } from "@/screen-kit/saving/use-form-screen";
import { Section } from "@/screen-kit/section";
import { Questions } from "./questions";
import { StartLineRow } from "./start-line-row";
import { dayHint, keyOf, openLines, questionsOf, type Said, type TypedChoice } from "./start-rules";
import { useStartJob } from "./use-start-job";

/**
 * Compared by identity to tell whether anything was said, so it has to be one object outside the
 * component. Each edit makes a new object, which means that text typed and deleted again still
 * counts as a change.
 */
const NOTHING_SAID: Said = { answers: {}, lines: {} };

interface StartFormProps {
  templateId: string;
  /** With nothing answered yet. */
  proposal: JobProposal;
  /** Where the dates go; missing when it couldn't be read. */
  plan?: DatesPlan;
}

export function StartForm({ templateId, proposal, plan }: StartFormProps) {
  const [said, setSaid] = useState(NOTHING_SAID);
  const [newDates, setNewDates] = useState<NewJobDate[]>([]);
  const startJob = useStartJob(templateId);
  // The typed day wins over the suggested one, also when it was cleared, since ?? lets an empty
  // text stand.
  const day = said.day ?? plan?.anchor?.suggest ?? "";
  const form = useFormScreen({
    changed: said !== NOTHING_SAID || newDates.length > 0,
    save: async (): Promise<string | false> => {
      // Without settled dates the save ends in false and startJob is never called. The day is
      // added to what was said because said.day is missing as long as the user leaves the
      // suggestion alone.
      const dates = await settledDates(newDates);
      return !!dates && startJob({ ...said, day }, dates);
    },
    next: openJob,
  });

  const answer = (name: string, text: string) => setSaid({ ...said, answers: { ...said.answers, [name]: text } });
  // Merges with what was said of the line before, as a row reports one member at a time. A
  // quantity of "3" followed by include false keeps both, so switching the line on again brings
  // back the 3.
  const changeLine = (key: string, choice: TypedChoice) =>
    setSaid({ ...said, lines: { ...said.lines, [key]: { ...said.lines[key], ...choice } } });
  const questions = questionsOf(proposal);
  const lines = openLines(proposal);
  // Trimmed, as toAsk does when sending. The moved dates get it only if the plan has an anchor and
  // the text passes isDay, so a half-typed day isn't passed on.
  const when = day.trim();
  return (
    <Page>
      <Questions questions={questions} answers={said.answers} onAnswer={answer} />
      {lines.length > 0 && (
        <Section title="What's on the job">
          <Rows>
            {lines.map((line) => (
              <StartLineRow
                key={keyOf(line)}
                line={line}
                choice={said.lines[keyOf(line)]}
                onChange={(choice) => changeLine(keyOf(line), choice)}
              />
            ))}
          </Rows>
        </Section>
      )}
      <Field
        label="When is this one?"
        hint={dayHint(plan)}
        value={day}
        onChangeText={(text) => setSaid({ ...said, day: text })}
        placeholder="YYYY-MM-DD"
        keyboardType="numbers-and-punctuation"
      />
      <MovedDates from={{ templateId }} when={plan?.anchor && isDay(when) ? when : undefined} />
      <NewJobDates value={newDates} onChange={setNewDates} />
      <Button label="Start job" icon="add-circle-outline" busy={form.busy} onPress={form.save} />
      <Hint>It takes the next job number.</Hint>
    </Page>
  );
}
